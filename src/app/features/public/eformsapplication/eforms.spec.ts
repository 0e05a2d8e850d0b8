/*
 * Takes the nine forms through the same journey, from the empty first screen to the PDF, with a
 * table that holds what differs between them. The server and the sharing of files are replaced by
 * mocks, while routes, drafts and screens are the real ones. A separate test settles how presets
 * from the server meet entries that are already there. A new form needs an entry in the table, in
 * the same place as in `eforms`.
 */
import { provideCheckNoChangesConfig } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { FileService } from '@core/file.service';
import { BaseService } from '@core/transport/base.service';
import { NOT_EMPTY } from '@core/transport/reply';
import { Drafts } from '@shared/flow/drafts';
import { eforms } from './eforms';
import { EformsApplicationModule } from './eformsapplication.module';
import { FilledForm, FilledForms } from './filled-forms';
import { FormRecord } from './items/form-items';

/**
 * The optional members have defaults in the journey test: no boxes, an `api` equal to `path`, and
 * 'comfirmation' as the address of the review.
 */
interface Expected {
  /** What a user must fill in. */
  record: FormRecord;
  /**
   * Number of `dt` elements on the review, which isn't the number of entries: JP006 fills in four
   * members and shows 20 rows.
   */
  rows: number;
  /** The boxes under options, chosen or not, as they are read over. */
  boxes?: string[];
  /**
   * Last part of the form's address, and of its operations too unless `api` is given.
   */
  path: string;
  /**
   * Needed where the two differ, as with 'penamaan-waris' in the address and 'penamaanwaris' in
   * the operations.
   */
  api?: string;
  /**
   * PENAMAAN_WARIS alone sets it; the other eight share the default.
   */
  confirmation?: string;
  /**
   * Name under which the blank sample is shared, compared to the letter, as is `filled` for the
   * completed form.
   */
  sample: string;
  filled: string;
}

/**
 * These values have to pass the forms' own checks, because the journey expects Next to be enabled
 * once they are in the record.
 */
const account = '101002003004005';
const myKad = '600101105511';
const phone = '0123456789';
/**
 * Serves both as an option in the list that the server presets and as the option chosen in the
 * record.
 */
const child = { key: '03', label: 'Anak' };

/**
 * The order of the keys matters: the first test compares them with the ids in `eforms` one by one.
 */
const expected: Record<string, Expected> = {
  JP005: {
    record: {
      depositorNRICNo: myKad,
      depositorAccountNo: account,
      depositorName: 'ABU',
      depositorDayOfDeath: '1',
      depositorMonthOfDeath: '2',
      depositorYearOfDeath: '2024',
      depositorCertNumber: 'A1',
      paymentMethod: '01',
      declaration1Checked: true,
      declaration2Checked: true,
    },
    rows: 15,
    path: 'jp005',
    sample: 'Borang_JP005_-_Borang_Permohonan_Pusaka.pdf',
    filled: 'JP005_BORANG_PERMOHONAN_PENGELUARAN_PUSAKA.pdf',
  },
  JP006: {
    record: { idNo: myKad, accountNo: account, name: 'ABU', declarationChecked: true },
    rows: 20,
    boxes: ['COMMON.PLACEHOLDER.PLEASE_ENTER', 'COMMON.PLACEHOLDER.PLEASE_ENTER'],
    path: 'jp006',
    sample: 'Borang_JP006_-_Borang_Akuan_Waris_Pengeluaran_Pusaka.pdf',
    filled: 'JP006_BORANG_AKUAN_WARIS_PENGELUARAN_PUSAKA.pdf',
  },
  JP008: {
    record: {
      depositorIdentityNumber: 'a1',
      depositorName: 'ABU',
      depositorKxAccountNumber: account,
      depositorPhoneNumber: phone,
      newGuardianIdentityNumber: 'b2',
      newGuardianName: 'ALI',
      newGuardianRelationship: 'bapa',
      newGuardianPhoneNumber: phone,
    },
    rows: 10,
    path: 'jp008',
    sample: 'Borang_JP008_-_Borang_Pertukaran_Hak_Penjagaan.pdf',
    filled: 'JP008_BORANG_PERTUKARAN_HAK_PENJAGAAN.pdf',
  },
  JP011: {
    record: {
      applicantIdentityNumber: myKad,
      applicantName: 'ABU',
      applicantKxAccountNumber: account,
      applicantPhoneNumber: phone,
      applicantReasonToClose: 'pindah',
    },
    rows: 11,
    path: 'jp011',
    sample: 'Borang_JP011_-_Borang_Permohonan_Penutupan_Akaun.pdf',
    filled: 'JP011_BORANG_PERMOHONAN_PENUTUPAN_AKAUN.pdf',
  },
  JP025: {
    record: {
      name: 'ABU',
      identityNumber: myKad,
      address: 'JALAN 1',
      identityNumberAccountHolder: myKad,
      depositorNameAccountHolder: 'ALI',
      accountNumber: account,
      transactionType: '01',
      kinRemark: 'uzur',
    },
    rows: 10,
    path: 'jp025',
    sample: 'Borang_JP025_-_Borang_Jaminan_Ganti_Rugi.pdf',
    filled: 'JP025_BORANG_JAMINAN_GANTI_RUGI.pdf',
  },
  JP028: {
    record: {
      depositorIdentityNumber: myKad,
      depositorName: 'ABU',
      depositorKxAccountNumber: account,
      depositorPhoneNumber: phone,
      representativeName: 'ALI',
      representativeIdentityNumber: myKad,
      representativePhoneNumber: phone,
      representativeRelationship: 'ANAK',
    },
    rows: 8,
    path: 'jp028',
    sample: 'Borang_JP028_-_Borang_Kebenaran_Wakil_Permohonan_Penyata_Mini.pdf',
    filled: 'JP028_BORANG_KEBENARAN_WAKIL_PERMOHONAN_PENYATA_AKAUN.pdf',
  },
  JP030: {
    record: {
      depositorName: 'ABU',
      kxAccountNumber: account,
      depositorPhoneNumber: phone,
      depositorMethod: '01',
      depositorAmount: 9,
      representativeName: 'ALI',
      representativePhoneNumber: '1',
      representativeRelationship: 'ANAK',
    },
    rows: 11,
    boxes: ['MYR 9.00'],
    path: 'jp030',
    sample: 'Borang_JP030_-_Borang_Kebenaran_Wakil_Pendeposit_Uzur_Luar_Premis_(Dalam_Kereta).pdf',
    filled: 'JP030_BORANG_KEBENARAN_WAKIL_PENDEPOSIT_UZUR_LUAR_PREMIS_(DALAM_KERETA).pdf',
  },
  JP037: {
    record: {
      guardianIdentityNumber: myKad,
      guardianName: 'ABU',
      guardianPhoneNumber: phone,
      depositorIdentityNumber: myKad,
      depositorName: 'ALI',
      depositorKxAccountNumber: account,
      depositorRelationship: 'ANAK',
    },
    rows: 7,
    path: 'jp037',
    sample: 'Borang_JP037_-_Borang_Persetujuan_Penjaga_Pertukaran_Akaun_Kanak-Kanak_Ke_Dewasa.pdf',
    filled: 'JP037_BORANG_PERSETUJUAN_PENJAGA_PERTUKARAN_AKAUN_KANAK_KANAK_KE_DEWASA.pdf',
  },
  PENAMAAN_WARIS: {
    record: {
      depositorName: 'ABU',
      depositorAddressLine1: 'JALAN 1',
      depositorKxAccountNo: account,
      depositorNRICNo: myKad,
      depositorDayOfBirth: '1',
      depositorMonthOfBirth: '2',
      depositorYearOfBirth: '1960',
      depositorPhoneNo: phone,
      depositorEmployment: 'guru',
      nomineeName1: 'ALI',
      nomineeNRICNo1: myKad,
      nomineeRelationship1: 'ANAK',
      nomineeRelationshipDropdown1: child,
      declaration1Checked: true,
    },
    rows: 17,
    path: 'penamaan-waris',
    api: 'penamaanwaris',
    confirmation: 'confirmation',
    sample: 'Borang_Penamaan_-_Borang_Penamaan_&_Borang_Perhubungan_Waris.pdf',
    filled: 'BORANG_PENAMAAN_&_PENGESAHAN_PERHUBUNGAN_WARIS.pdf',
  },
};

describe('The forms', () => {
  // The reply depends on the end of the operation: '/download' brings a PDF, anything else returns
  // the record it was sent. The clone makes the reply a separate object, so later changes to the
  // draft don't reach the record that the mock has noted as sent.
  const base = {
    get: vi.fn(() => Promise.resolve({ base64PdfStr: 'sample' })),
    post: vi.fn((operation: string, record: FormRecord) =>
      Promise.resolve(
        operation.endsWith('/download') ? { base64PdfStr: 'filled' } : structuredClone(record),
      ),
    ),
  };
  // Shows which PDF would be shared and under which name, without sharing one.
  const sharePdf = vi.fn(() => Promise.resolve());

  beforeEach(() => {
    // The mocks are made once for all the tests, so calls noted for one form would otherwise count
    // for the next.
    vi.clearAllMocks();
    vi.stubGlobal('scrollTo', vi.fn());
    // The exhaustive check also fails a test when a binding changes its value right after it was
    // rendered. The login page is an empty route: it gives the journey somewhere to leave to.
    TestBed.configureTestingModule({
      providers: [
        provideCheckNoChangesConfig({ exhaustive: true }),
        provideRouter([
          { path: 'public/login', children: [] },
          { path: 'public/eformsapplication', children: EformsApplicationModule.routes },
        ]),
        { provide: BaseService, useValue: base },
        { provide: FileService, useValue: { sharePdf } },
      ],
    });
  });

  // Compares ids and order, not just the count, and so also shows that no form lacks an entry in
  // the table.
  it('are nine', () => {
    expect(eforms.map(({ id }) => id)).toEqual(Object.keys(expected));
  });

  it('take what the server presets, but not over what was entered or taken away', () => {
    // Index 8 is PENAMAAN_WARIS, the last of the nine, which relies on the order that the test
    // above holds fast.
    const filled = new FilledForm(eforms[8]);
    // Stands for three cases: a value entered, one emptied to null, and one left as undefined. A
    // member counts as touched once it is in the record, whatever its value.
    const entered = { depositorName: 'ABU', depositorPostcode: null, nomineeName2: undefined };
    Object.assign(filled.record(), entered);
    const presets = { depositorEmployment: 'guru', relationshipList: [child] };
    // The empty name doesn't replace 'ABU', '5' doesn't replace null and 'ALI' doesn't replace
    // undefined. Only the employment and the list, which the record lacks, come in.
    filled.add({ depositorName: '', depositorPostcode: '5', nomineeName2: 'ALI', ...presets });
    expect(filled.record()).toEqual({ ...entered, ...presets });
  });

  it.each(eforms)('$id goes from its first screen to its PDF', async (form) => {
    const {
      record,
      rows,
      boxes = [],
      path,
      api = path,
      confirmation = 'comfirmation',
      sample,
      filled,
    } = expected[form.id];
    // For PENAMAAN_WARIS this gives '/v1/public/eformapplication/penamaanwaris', while its address
    // ends in 'penamaan-waris'.
    const operation = `/v1/public/eformapplication/${api}`;
    const address = `/public/eformsapplication/${path}`;
    // A function, so that the draft is looked up anew each time; one held from the start might no
    // longer be the one in use after a visit to the login page.
    const filledForm = () => TestBed.inject(Drafts).of(FilledForms).of(form);
    const harness = await RouterTestingHarness.create();
    const page = harness.fixture.nativeElement as HTMLElement;
    // Buttons are found by part of their key, since the texts appear untranslated here. The first
    // match counts.
    const button = (key: string): HTMLButtonElement =>
      Array.from(page.querySelectorAll('button')).find((one) => one.textContent.includes(key))!;
    // Waits until the calls and the navigation that the click started are over, so the checks
    // after it see the result.
    const press = async (key: string): Promise<void> => {
      button(key).click();
      await harness.fixture.whenStable();
    };

    await harness.navigateByUrl(address);
    await harness.fixture.whenStable();
    // An empty record must not go on. The button says so through `aria-disabled`, so the
    // `disabled` property would be the wrong thing to ask.
    expect(button('NEXT').ariaDisabled).toBe('true');
    // The sample has to be available before anything is filled in.
    await press('TITLE_SAMPLE_MESSAGE_HERE');
    expect(base.get).toHaveBeenCalledWith(`${operation}/sample/download`);
    expect(sharePdf).toHaveBeenCalledWith('sample', sample);

    // Leaves the page so that it is built anew: its ticks are restored from the record that it
    // finds when it is created.
    await harness.navigateByUrl('/public/login');
    // Comes after the login page, because the end of this test shows that a draft is empty once
    // the user has gone there. The clone keeps the expected record apart from what the screens
    // change.
    filledForm().take(structuredClone(record));
    await harness.navigateByUrl(address);
    await harness.fixture.whenStable();
    expect(button('NEXT').ariaDisabled).toBeNull();
    await press('NEXT');
    // Looks at the last call, since a form with `init` has posted once already on opening. The
    // record must go out as it was filled in, with nothing added by the screen.
    expect(base.post).toHaveBeenLastCalledWith(`${operation}/step1`, record, {
      needs: NOT_EMPTY,
    });

    expect(TestBed.inject(Router).url).toBe(`${address}/${confirmation}`);
    expect(page.querySelectorAll('dt')).toHaveLength(rows);
    // Compares texts and their order, so a form without `boxes` must show none. The amount 9 of
    // JP030 is read over as 'MYR 9.00'.
    expect(Array.from(page.querySelectorAll('.still'), (box) => box.textContent.trim())).toEqual(
      boxes,
    );
    // Confirming changes the address but must keep the same rows on show, hence the second count.
    await press('CONFIRM');
    expect(TestBed.inject(Router).url).toBe(`${address}/acknowledge`);
    expect(page.querySelectorAll('dt')).toHaveLength(rows);
    await press('DOWNLOAD');
    // The record printed is the reply to step 1, which the mock made equal to the one sent, so the
    // same `record` is expected again.
    expect(base.post).toHaveBeenLastCalledWith(`${operation}/download`, record);
    expect(sharePdf).toHaveBeenLastCalledWith('filled', filled);

    await press('BACK_TO_LOGIN');
    // Nothing of the form may stay behind for the next user of the browser.
    expect(filledForm().record()).toEqual({});
    // With the draft gone, the acknowledge address has nothing to show, and the user must land on
    // the input screen instead.
    await harness.navigateByUrl(`${address}/acknowledge`);
    await harness.fixture.whenStable();
    expect(TestBed.inject(Router).url).toBe(address);
  });
});
