/*
 * Taps through to the language button and looks for a German menu text, at once and after a
 * restart.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests.Settings;

public sealed class LanguageTests
{
    [Fact]
    public void TheChosenLanguageIsShownAtOnceAndFollowsTheAccountToAnotherDevice()
    {
        using var client = TestClient.Start();
        client.Play(
            "open Menu_PopUp\ntap Menu_PopUp.Pannel_Resize.Settings.Services.Language.Language_Button\nwait 0.5s"
        );
        Assert.Contains("Menü", One<Menu_PopUp>().RealTexts());

        // With the device's own copy deleted, only the account can bring the language back.
        client.Restart(() => Preferences.Delete("Localization.Language"));
        client.Play("open Menu_PopUp\nwait 0.5s");
        Assert.Contains("Menü", One<Menu_PopUp>().RealTexts());
    }
}
