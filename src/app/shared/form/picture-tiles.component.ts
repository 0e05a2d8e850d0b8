/*
 * Draws one radio input per picture and hands the chosen key to the form through `ValueAccessor`.
 * A change passes `tile.value` to `set`, and `checked` compares the held value with that same DOM
 * text, so a key of 7 is held and matched as "7". The input is transparent but still takes focus
 * and keys; the border, the tick and the focus outline are drawn on its siblings instead. Those
 * styles use `~`, so the input must stand before the image and the icon in its label.
 */
import { Component, input } from '@angular/core';
import { OptionModel } from '@core/tables/models';
import { TranslatePipe } from '@core/text/translate.service';
import { IconComponent } from '../icon.component';
import { ValueAccessor, worksWithNgModel } from './value-accessor';

/** A choice of one picture. The value is its key, as text. Works with `ngModel`. */
@Component({
  selector: 'kx-picture-tiles',
  imports: [IconComponent, TranslatePipe],
  providers: [worksWithNgModel(() => PictureTilesComponent)],
  template: `
    <div class="tiles">
      @for (picture of pictures(); track picture.key) {
        <label>
          <input
            #tile
            type="radio"
            [name]="name()"
            [value]="picture.key"
            [checked]="value() === tile.value"
            [disabled]="isDisabled()"
            (change)="set(tile.value)"
            (blur)="touched()"
          />
          <!-- The server names no picture, so that they are told apart by their number. -->
          <img
            [src]="'data:image/png;base64,' + picture.label"
            [alt]="(called() | translate) + ' ' + ($index + 1)"
          />
          <kx-icon name="check" />
        </label>
      }
    </div>
  `,
  styles: `
    .tiles {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(80px, 1fr));
      gap: var(--space-2);
    }

    label {
      position: relative;
      cursor: pointer;
    }

    input {
      position: absolute;
      opacity: 0;
    }

    img {
      width: 100%;
      aspect-ratio: 1;
      border: 4px solid transparent;
      border-radius: var(--radius);
    }

    kx-icon {
      position: absolute;
      inset: calc(-1 * var(--space-1)) calc(-1 * var(--space-1)) auto auto;
      padding: 0.125rem;
      border-radius: 50%;
      background: var(--brand);
      color: #fff;
    }

    input:checked ~ img {
      border-color: var(--brand);
    }

    input:not(:checked) ~ kx-icon {
      display: none;
    }

    input:focus-visible ~ img {
      outline: 3px solid var(--gold);
    }
  `,
})
export class PictureTilesComponent extends ValueAccessor<string> {
  /**
   * Shared by the radio inputs, which makes them one group for the browser. Two sets of tiles in
   * one form need different names, or a choice in one would uncheck the other.
   */
  readonly name = input.required<string>();
  /** The picture itself as label: Base64 of a PNG. */
  readonly pictures = input.required<readonly OptionModel[]>();
  /** Dictionary key of what is chosen. */
  readonly called = input.required<string>();
}
