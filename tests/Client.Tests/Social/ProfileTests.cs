/*
 * Follows a player's name from the first question to the profile, its letter and its shield, in a
 * client that starts anew for each test. Most steps go through Play, which takes taps, keys and
 * waits as lines of text, and the results are read from the entities and popups. A name must be
 * claimed before the profile opens.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>A player's name and profile, as other players see them.</summary>
public sealed class ProfileTests : IDisposable
{
    /// <summary>
    /// The path has a space in "Top Left", so it carries its own quotes into the script that Play
    /// reads.
    /// </summary>
    const string LevelChip = "\"HUD_Day.Element_Content.Top Left.Player_Level.Open_Player_Profile_Button.button\"";

    readonly TestClient client = TestClient.Start();

    public void Dispose() => client.Dispose();

    [Fact]
    public void TheProfileWaitsUntilThePlayerHasAName()
    {
        client.Play($"tap {LevelChip}");
        client.RunUntil(() => client.Shows("ClaimPlayerDisplayName"));
        client.Play("key Escape");
        client.Run(30);
        // Escape must close the question without leading on to the profile, even thirty runs
        // later.
        Assert.Equal((false, false), (client.UI.HasClaimPlayerDisplayName, client.UI.IsPlayer_Profile_PopUp));

        client.Play(
            $"""
            tap {LevelChip}
            tap ClaimPlayerDisplayName.Panel_Resize.Name_Field.field
            type Ann
            tap ClaimPlayerDisplayName.Panel_Resize.Claim_Button.button
            wait Player_Profile_PopUp
            """
        );
        var shieldEnd = client.Meta.VillageShield.ShieldEndUtcSeconds;
        Assert.True(shieldEnd > client.Services.UtcTimeService.NowInSeconds);

        client.Restart();
        Assert.Equal("Ann", client.Core.PlayerName.DisplayName);
        // The end of the shield may differ by one second either way after the restart. The name
        // has to be the same, and with it the tap leads straight to the profile.
        Assert.InRange(client.Meta.VillageShield.ShieldEndUtcSeconds, shieldEnd - 1, shieldEnd + 1);
        client.Play($"tap {LevelChip}\nwait Player_Profile_PopUp");
    }

    [Theory]
    [InlineData("en", "for the first {0} hours")]
    [InlineData("de", "In den ersten {0} Stunden")]
    public void TheWelcomeLetterSaysHowLongTheFirstShieldLasts(string language, string words)
    {
        // With the present time at 0 the end of the shield equals its length in seconds, so
        // dividing by 3600 gives the hours: 7200 would be written as 2.
        var (shieldEnd, _) = ShieldRules.Welcome(0, 0, client.Balance.GetRaid(), nowUtcSeconds: 0);

        Localization.Current = language;

        Assert.Contains(string.Format(words, shieldEnd / 3600), Localization.Translate("Mail_Welcome_Text"));
    }

    /// <summary>
    /// Good and wrong are not opposites. An empty name is neither, so it can't be claimed but shows
    /// no warning.
    /// </summary>
    [Theory]
    [InlineData("Ann 2", true, false)]
    [InlineData("Ann 😀", false, true)]
    [InlineData("Ann  B", false, true)]
    [InlineData("", false, false)] // nothing is wrong yet
    public void OnlyAGoodNameCanBeClaimed(string name, bool isGood, bool isWrong)
    {
        client.Services.MenuService.OpenClaimPlayerDisplayName(ActionEntityId.Empty, true);
        client.RunUntil(() => client.Shows("ClaimPlayerDisplayName"));
        var popup = One<ClaimPlayerDisplayName>();

        // Another text is set first, so that the empty name is a change to the field as well.
        popup.playerNameInputField!.Text = "?";
        popup.playerNameInputField.Text = name;

        Assert.Equal((isGood, isWrong), (popup.validDisplayNameViews.Value, popup.badWordViews.Value));
        // The emoji is made of two surrogates. They must be gone from the field, while the warning
        // about them remains.
        Assert.DoesNotContain(popup.playerNameInputField.Text, char.IsSurrogate);

        client.Play("tap ClaimPlayerDisplayName.Panel_Resize.Name_Field.field\nkey Enter\nwait 0.5s");
        // Enter must not get round the check: it claims the name just when the name is good.
        Assert.Equal(isGood, client.Core.PlayerName.ClaimedDisplayName);
    }

    [Fact]
    public void ThePanelOfTheProgressLeadsToTheLeaderboardAndTheOwnProfile()
    {
        var panel = client.Stage<PlayerProgressUIBehaviour>();

        // Asked calls the method and reads the action that it caused, so no screen has to open.
        Assert.True(client.Asked(panel.OnLeaderboardClick, action => action.IsOpenLeaderboardAction));
        Assert.Equal(
            client.Core.PlayerId.Value,
            client.Asked(panel.ShowPlayerProfile, action => action.GetPlayerProfileAction.RequestedPlayerId)
        );
    }
}
