/*
 * Plays the sample scenes' popups as a user would, with presses, swipes and typed text, and looks
 * at what is shown, copied or called back. SampleRun supplies the scene, the campaigns and the
 * prizes. Popups register in the static ParleyPopups.Popups, whose last entry is the topmost and
 * the one that the back button closes. Waits between the steps let frames run.
 */
namespace Parley.Tests;

public class PopupTests
{
    [Fact]
    public void EachPressOfTheBackButtonClosesTheTopmostPopup()
    {
        using var run = new SampleRun();
        var (history, terms) = (run.Find<ParleyCampaignHistoryPopup>(), run.Find<ParleyTermsAndConditionsPopup>());
        var closed = new List<string>();
        history.ShowEmpty(() => closed.Add($"history, {ParleyPopups.Popups.Count} left"));
        terms.Show(SampleRun.Campaign(1));
        // The second Show reuses the popup that is already open, so the list keeps two entries.
        // Closing campaign 2 opens campaign 3 from the callback, which is why the first press of
        // the back button seems to change nothing.
        terms.Show(SampleRun.Campaign(2), () => terms.Show(SampleRun.Campaign(3), () => closed.Add("terms")));
        Assert.Equal([history, terms], ParleyPopups.Popups);
        Assert.Equal(terms.GetSortingOrder() + 1, ParleyPopups.GetSortingOrderOverrideForNewPopup());
        run.Wait();

        run.PressBack();
        Assert.Equal([history, terms], ParleyPopups.Popups);
        run.PressBack();
        Assert.Equal([history], ParleyPopups.Popups);
        run.PressBack();
        // The popup has left the list before its callback runs, so history counts 0.
        Assert.Equal(["terms", "history, 0 left"], closed);
    }

    [Theory]
    [InlineData(ParleyRedemptionMethod.CODE, ParleyRedemptionDisplayFlags.Everything, "Your code", "Code,Email,Or")]
    [InlineData(
        ParleyRedemptionMethod.URL_CODE_DYNAMIC,
        ParleyRedemptionDisplayFlags.Visit,
        "Redeem your prize on",
        "Link"
    )]
    [InlineData(
        ParleyRedemptionMethod.QR_CODE,
        ParleyRedemptionDisplayFlags.Everything,
        "Redeem your prize with",
        "Qr,Email,Or"
    )]
    [InlineData(ParleyRedemptionMethod.QR_CODE, ParleyRedemptionDisplayFlags.Email, "Enter your e-mail", "Email")]
    [InlineData(ParleyRedemptionMethod.CODE, ParleyRedemptionDisplayFlags.None, "Enter your e-mail", "")]
    public void APrizeOffersTheWaysOfItsCampaign(
        ParleyRedemptionMethod method,
        ParleyRedemptionDisplayFlags ways,
        string info,
        string offered
    )
    {
        using var run = new SampleRun();
        run.Find<ParleyCampaignClaimPopup>()
            .Show("Mara", SampleRun.Prize(method, ways), run.Find<ParleyTermsAndConditionsPopup>(), null);

        var layout = SceneObject.FindAll<ParleyRedemptionLayout>().Single();
        Assert.StartsWith(info, layout.Get<ParleyRedemptionInfo>()!.GetInfoTextString(SampleRun.Prize(method, ways)));
        // The names come out in the order of this array, not of the layout. "Or" is expected only
        // where the e-mail stands beside a code or a QR code.
        var seen = new[] { "Code", "Link", "Qr", "Email", "Or" }.Where(name =>
            layout.GetInChildren(new List<Transform>()).Exists(part => part.Name == name)
        );
        Assert.Equal(offered, string.Join(',', seen));
        // Showing a code also copies it, and the other ways leave the clipboard empty.
        Assert.Equal(offered.StartsWith("Code") ? "ABCD" : "", Clipboard.Text);
    }

    [Fact]
    public void CampaignsAreLeafedThroughInARound()
    {
        using var run = new SampleRun();
        var popup = run.Find<ParleyCampaignPromotionPopup>();
        ParleyCampaign? accepted = null;
        popup.ShowAccept(
            [.. Enumerable.Range(0, 3).Select(SampleRun.Campaign)],
            2,
            campaign => accepted = campaign,
            run.Find<ParleyTermsAndConditionsPopup>()
        );
        run.Wait();
        Assert.Equal("Campaign 2", SceneObject.Find("Texts")!.GetInChildren<Label>()!.Text);

        // A swipe to the left is a press on Next, and one to the right on Previous.
        run.Host.Play("drag 500,250 to 300,250 in 0.2\ndrag 300,250 to 500,250 in 0.2\ntap Next\ntap Next\ntap Accept");
        run.Wait();

        Assert.Equal(("C1", 0), (accepted?.id, ParleyPopups.Popups.Count));
    }

    /// <summary>The cache may only forget pictures that nobody holds.</summary>
    [Theory]
    [InlineData("DefaultSampleLandscape", 0.5f)]
    [InlineData("DefaultSampleLandscape", 0)]
    [InlineData("ClassicSampleLandscape", 0.5f)]
    public void PicturesAreGivenBackAlsoIfTheyComeTooLate(string scene, float seenFor)
    {
        using var run = new SampleRun(scene);
        var campaigns = Enumerable.Range(0, 3).Select(SampleRun.Campaign).ToList();
        // Only the classic scene has this popup, so finding it also decides which popups are
        // tested.
        if (run.Find<ParleyPromoPopup>() is { } classic)
        {
            classic.ShowAccept(campaigns, 0, null);
            run.Wait(seenFor);
            // Changing the campaign while the popup is open means that the first one's pictures
            // must be given back as well.
            classic.SetCampaignContent(campaigns[1]);
        }
        else
        {
            run.Find<ParleyCampaignSelectionPopup>().ShowCustom("", campaigns, null);
            run.Find<ParleyCampaignClaimPopup>()
                .ShowCustom("Mara", SampleRun.Prize(ParleyRedemptionMethod.CODE), null, null);
        }
        run.Wait(seenFor);
        // The default scene has two popups open. In the classic scene the first press is enough.
        run.PressBack();
        run.PressBack();
        // With seenFor at 0 the popups may close before their pictures arrive, so late ones get
        // time to come in.
        run.Wait();
        Assert.Empty(ParleyPopups.Popups);

        // Without this check an empty cache would pass the test. A limit of 0 then makes the cache
        // drop what nobody holds, and a picture that was not given back would keep the total above
        // 0.
        Assert.True(run.Connect.assetCache.UsedTextureMemory > 0);
        run.Connect.assetCache.TextureMemoryLimit = 0;
        Assert.Equal(0, run.Connect.assetCache.UsedTextureMemory);
    }

    [Theory]
    [InlineData(ParleyRedemptionMethod.CODE_DYNAMIC, ParleyRedemptionDisplayFlags.Everything, "ABCD", 0)]
    [InlineData(ParleyRedemptionMethod.QR_CODE, ParleyRedemptionDisplayFlags.Email, "", 2)]
    public void TheClassicClaimPopupSaysWhatItCannotShow(
        ParleyRedemptionMethod method,
        ParleyRedemptionDisplayFlags ways,
        string copied,
        int errors
    )
    {
        using var run = new SampleRun("ClassicSampleLandscape");
        var popup = run.Find<ParleyClaimPopup>();
        popup.Show("Mara", SampleRun.Prize(method, ways), null);
        run.Wait();

        Assert.Equal(copied, Clipboard.Text);
        Assert.Equal(
            errors,
            run.Host.Log.Errors.Count(error => error.Message.StartsWith("Legacy pop-up doesn't support"))
        );
        // The code's part of the popup is active only if nothing had to be reported as
        // unsupported.
        Assert.Equal(errors == 0, popup.landscapeCodeRoot!.ActiveSelf);
    }

    [Fact]
    public void AnAddressThatWasAcceptedIsOfferedAgain()
    {
        using var run = new SampleRun();
        var claim = run.Find<ParleyCampaignClaimPopup>();
        run.Host.Play(
            """
            tap User_Id
            type Mara
            key Enter
            """
        );
        var rewards = new List<ParleyCampaignReward?>();
        run.Connect.ClaimCampaignPrize("Mara", SampleRun.Campaign(1), (reward, _, _) => rewards.Add(reward));
        run.Wait();
        claim.ShowCustom("Mara", SampleRun.Prize(ParleyRedemptionMethod.CODE), null, null);
        // Nothing has been typed into the address field yet, so sending must show the error.
        run.Host.Play("tap Send\nwait 1s");
        Assert.NotNull(SceneObject.Find("Error"));

        run.Host.Play("tap Address\ntype mara@example.com\ntap Send\nwait 1s");
        Assert.NotNull(SceneObject.Find("Success"));
        run.PressBack();
        // The popup is shown anew with nothing typed, so the address in the field can only be the
        // one remembered from the accepted request.
        claim.ShowCustom("Mara", SampleRun.Prize(ParleyRedemptionMethod.CODE), null, null);
        Assert.Equal("mara@example.com", SceneObject.Find("Address")!.Get<InputField>()!.Text);
    }
}
