import { Component } from '@angular/core';

/** The layout of the slip, seen only in print. It holds no data: the slip that the user gets is the server's PDF. */
@Component({
  selector: 'kx-hajj-registration-slip',
  host: { lang: 'ms' },
  template: `
    <img src="./assets/img/LOGO KX 2017.png" alt="Quorvald" loading="lazy" />
    <hr />
    <h2>SLIP PENDAFTARAN HAJI</h2>
    <hr />
    <h3>HAJJ REGISTRATION SLIP</h3>
    <h3>QUORVALD</h3>
    <h3>Salinan Pelanggan</h3>
    <h3>Customer Copy</h3>
    <table>
      <tr>
        @for (column of columns; track $index) {
          <th>{{ column[0] }}</th>
        }
      </tr>
      <tr>
        @for (column of columns; track $index) {
          <td>{{ column[1] }}</td>
        }
      </tr>
    </table>
    <dl>
      @for (label of labels; track label) {
        <dt>{{ label }}</dt>
        <dd>XXXXXXXXXX</dd>
      }
    </dl>
    <section>
      <h3>Catatan</h3>
      <ol>
        <li>
          Tahun peruntukan haji adalah sebagai panduan sahaja. Keutamaan diberikan kepada mereka
          yang belum pernah menunaikan haji.
        </li>
        <li>
          Tahun peruntukan haji adalah sebagai panduan sahaja. Keutamaan diberikan kepada mereka
          yang berumur 75 tahun ke atas, tertakluk kepada kekosongan tempat pada tahun semasa.
        </li>
        <li>Mendapat kuota termasuk dalam istito’ah (kemampuan), salah satu syarat wajib haji.</li>
        <li>Cetakan dari: Velmora XX/XX/XXXX XX:XX:XX</li>
      </ol>
    </section>
  `,
  styles: `
    :host {
      display: none;
    }

    @media print {
      :host {
        position: fixed;
        inset: 0;
        z-index: 100;
        display: block;
        padding: var(--space-6);
        background: var(--surface);
        font-size: var(--text-small);
        text-align: center;
      }
    }

    img {
      max-width: 350px;
      margin: auto;
    }

    table {
      width: 100%;
      margin-block: var(--space-5);
      border-collapse: collapse;
    }

    th,
    td {
      padding: var(--space-1);
      border: 1px solid;
    }

    dl {
      display: grid;
      grid-template-columns: 1fr 2fr;
      margin-bottom: var(--space-5);
    }

    dl,
    section {
      text-align: start;
    }
  `,
})
export class HajjRegistrationSlipComponent {
  protected readonly columns = [
    ['NO', '1'],
    ['NAMA', 'NAMA CONTOH'],
    ['NO. AKAUN', '000000000000000'],
    ['NO. DAFTAR', 'XXXXXXXXXXXXXXXXX'],
    ['PEJABAT PENGENDALI', 'PEJABAT CONTOH'],
  ];
  protected readonly labels = [
    'No. Rujukan',
    'Tahun Peruntukan Haji',
    'Tarikh/Masa Daftar Haji',
    'No. Tel KXCC',
  ];
}
