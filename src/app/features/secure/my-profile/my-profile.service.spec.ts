/*
 * Tests the two parts of the profile's service that do more than a single call: opening a page and
 * sharing the terms. Transport, navigation and file sharing are mocks, while the drafts and the
 * translation service are real, so the tests see what ends up in a draft.
 */
import { TestBed } from '@angular/core/testing';
import { FileService } from '@core/file.service';
import { SharedService } from '@core/shared.service';
import { TranslateService } from '@core/text/translate.service';
import { BaseService } from '@core/transport/base.service';
import { Drafts } from '@shared/flow/drafts';
import { MyProfileService } from './my-profile.service';
import { UpdateProfileDraft } from './update-profile/update-profile-draft';

describe('The profile service', () => {
  const get = vi.fn();
  const navigate = vi.fn();
  const resolveLocalFileSystem = vi.fn<FileService['resolveLocalFileSystem']>();
  let service: MyProfileService;

  beforeEach(() => {
    // The mocks are made once for the suite, so calls and queued replies of one test must not
    // reach the next.
    for (const mock of [get, navigate, resolveLocalFileSystem]) mock.mockReset();
    TestBed.configureTestingModule({
      providers: [
        { provide: BaseService, useValue: { get } },
        { provide: SharedService, useValue: { navigate } },
        { provide: FileService, useValue: { resolveLocalFileSystem } },
      ],
    });
    // beforeRoute knows the particulars by this translated title, so the text must equal the one
    // that the test passes.
    TestBed.inject(TranslateService).data.set({
      SECURE: { MY_PROFILE: { UPDATE_PROFILE: { TITLE: 'Update Particular' } } },
    });
    service = TestBed.inject(MyProfileService);
  });

  afterEach(() => vi.unstubAllGlobals());

  it('opens the particulars only with a fresh form, and any other page at once', async () => {
    await service.beforeRoute('Change Password', '/password');
    get.mockRejectedValueOnce(new Error('Down'));
    // A failed load must keep the page closed: only the password page is recorded below.
    await expect(service.beforeRoute('Update Particular', '/update')).rejects.toThrow('Down');
    expect(navigate.mock.calls).toEqual([['/password']]);

    const drafts = TestBed.inject(Drafts);
    // Stands for what an earlier update left behind; beginning anew must discard it.
    drafts.of(UpdateProfileDraft).updateProfileModel = {};
    get.mockResolvedValueOnce({ fullName: 'Siti' });
    await service.beforeRoute('Update Particular', '/update');
    expect(navigate).toHaveBeenLastCalledWith('/update');
    const { entries, updateProfileModel } = drafts.of(UpdateProfileDraft);
    expect([entries?.record.fullName, updateProfileModel]).toEqual(['Siti', undefined]);
  });

  it('shares the terms each time, reads them once, and is silent when it cannot', async () => {
    const read = vi
      .fn()
      .mockRejectedValueOnce(new Error('Unreadable'))
      .mockResolvedValueOnce(new Response('', { status: 404 }))
      .mockResolvedValueOnce(new Response('%PDF'));
    vi.stubGlobal('fetch', read);
    // Four taps: the first read rejects, the second answers 404, the third gives the document and
    // the fourth uses the kept one. That makes three reads and two shares.
    for (let tap = 0; tap < 4; tap++) await service.getTncPdf();
    expect(read).toHaveBeenCalledTimes(3);
    expect(resolveLocalFileSystem.mock.calls.map(([{ type }, name]) => [type, name])).toEqual(
      Array(2).fill(['application/pdf', 'TERMA_DAN_SYARAT_VAO.pdf']),
    );
  });
});
