namespace Wrenfield.Dunmarrow.Diorama.Tests.Settings;

public sealed class LanguageTests
{
    const string Next = "Menu_PopUp.Pannel_Resize.Settings.Services.Language.Language_Button";

    [Fact]
    public void TheChosenLanguageIsShownAtOnceAndFollowsTheAccountToAnotherDevice()
    {
        using var client = TestClient.Start(AddTurkish);
        client.Play($"open Menu_PopUp\ntap {Next}\nwait 0.5s");
        Assert.Contains("Ayarlar", One<Menu_PopUp>().RealTexts());

        client.Restart(() =>
        {
            AddTurkish();
            Preferences.Delete("Localization.Language");
        });
        client.Play("open Menu_PopUp\nwait 0.5s");
        Assert.Contains("Ayarlar", One<Menu_PopUp>().RealTexts());
    }

    static void AddTurkish() => Localization.AddSource("tr", [new("Menu_Menu_PopUp_Title", "Ayarlar")]);
}
