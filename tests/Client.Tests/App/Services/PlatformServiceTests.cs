/*
 * Checks platform services against a headless engine host: the rules for typed texts, the choice
 * of language, rewarded advertisements and the two exception loggers. Each test opens its own host
 * or asset fixture and disposes it at the end. Nothing moves between frames, so tests whose
 * results arrive later call Run or Step before asserting.
 */
using System.Globalization;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class PlatformServiceTests
{
    /// <summary>
    /// The three flags are the expected verdicts as player name, clan name and clan description.
    /// The text of 17 characters fails as a player name but passes as a clan name, so the two have
    /// different length limits.
    /// </summary>
    [Theory]
    [InlineData("Mara Odell", true, true, true)]
    [InlineData("Ярослав 李", true, true, true)]
    [InlineData("İşçi Ñandú", true, true, true)]
    [InlineData(" Mara", false, true, true)] // only a clan's name is trimmed
    [InlineData("Mara  Odell", false, false, true)]
    [InlineData("Seventeen letters", false, true, true)]
    [InlineData("Join us! (18+)", false, false, true)]
    [InlineData("", false, false, true)]
    [InlineData("Mara\nOdell\n", false, false, false)] // would break the lines of whoever reads it
    [InlineData("back\\slash", false, false, false)]
    [InlineData("Ωμέγα", false, false, false)]
    public void TypedTextsFollowTheirRules(string text, bool asPlayer, bool asClan, bool asDescription)
    {
        using var host = new EngineHost(HostOptions.Headless());
        var rules = new TextService();

        Assert.Equal(
            (asPlayer, asClan, asDescription),
            (
                rules.IsValidPlayerDisplayName(text),
                rules.IsValidClanDisplayName(text),
                rules.IsValidClanDescription(text)
            )
        );
    }

    [Theory]
    [InlineData("de-AT", "German")]
    [InlineData("pt-PT", "Brazilian Portuguese")]
    [InlineData("zh-TW", "Traditional Chinese")]
    [InlineData("fi-FI", "English")]
    public void TheLanguageIsTheDevicesUntilThePlayerChoosesOne(string device, string language)
    {
        // The device language has to be in the host options before SetupLanguage reads it.
        using var host = new EngineHost(HostOptions.Headless() with { Language = CultureInfo.GetCultureInfo(device) });
        // Only a language that has texts is offered.
        foreach (var code in (string[])["de", "pt-BR", "zh-Hant", "tr"])
            Localization.AddSource(code, [new("Label_Night", code)]);
        var service = new LxLocalizationService();
        // With fi-FI none of the added sources fits, so the service falls back to English.
        service.SetupLanguage();
        Assert.Equal(language, service.CurrentLanguage);

        string? announced = null;
        service.LanguageChangedEvent += code => announced = code;
        service.ChangeLanguage("Turkish");
        Assert.Throws<InvalidLanguageException>(() => service.ChangeLanguage("Klingon"));
        // A second setup must keep the player's choice: it stays Turkish although the device still
        // reports, for example, de-AT.
        service.SetupLanguage();

        Assert.Equal(("tr", "Turkish"), (announced, service.CurrentLanguage));
    }

    [Fact]
    public void ASecondFilmTakesThePlaceOfTheFirst()
    {
        using var app = new TestAssets();
        app.Factory.Configuration.advertisement = ServiceConfiguration.Advertisement.Mediation;
        var kit = new RecordedEvents();
        using var analytics = new SingularAnalytics(kit, "", "");
        using var ads = app.Factory.CreateAdvertisement(Singletons.Executor, new NoTracking(), analytics);
        List<string> rewards = [];

        // Both films are requested before a frame runs, so the second request arrives while the
        // first is still pending. The first reward is dropped, yet two revenue events are
        // recorded.
        ads.ShowSkipTimeAd(() => rewards.Add("first"), null);
        ads.ShowRetryNightAd(() => rewards.Add("second"), null);
        app.Host.Run(60);

        Assert.Equal(["second"], rewards);
        Assert.Equal("adRevenue adRevenue", kit.Names);
    }

    [Fact]
    public void TheServerHearsOfTheFirstExceptionAndTheCrashNotesOfEachRun()
    {
        using var host = new EngineHost(HostOptions.Headless());
        List<ExceptionInfo> sent = [];
        Dictionary<string, string> notes = [];
        using var backend = new BackendExceptionLogger(sent.Add);
        using var crash = new CrashReportMetaDataLogger((key, value) => notes[key] = value);

        Log.Error("no exception");
        Log.Exception(new FormatException("one"));
        Log.Exception(new FormatException("two"));
        Log.Exception(new TimeoutException("three"));
        host.Step();

        Assert.Equal("one", Assert.Single(sent).Message);
        // The number in front counts repeats after the first: two FormatExceptions share note 0
        // and give (1), the single TimeoutException gives (0). The total is 3 because the plain
        // error carries no exception.
        Assert.StartsWith("(1) + System.FormatException: one", notes["Exception_0"]);
        Assert.StartsWith("(0) + System.TimeoutException", notes["Exception_1"]);
        Assert.Equal("3", notes["TotalExceptionCount"]);
    }
}
