/*
 * Checks views that turn a template id, a tick count or a text term into something shown. Most
 * tests start a whole client, because the views look up balance records, entities and translations
 * there; one puts a single handmade record in place of the balance data. Each test sets RawValue,
 * reads the values the view passes on, and in several cases clears the view or takes its source
 * away to see what remains.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class TemplateIdViewTests
{
    [Fact]
    public void AnIdShowsItsRecordOrSurvivorAndAnEmptyOneClears()
    {
        using var client = TestClient.Start();
        SceneObject owner = new("Views");
        var night = owner.Add<NightBalanceDataTemplateIdView>();
        var survivor = owner.Add<TemplateIdToPlayerSurvivorView>();
        // It sits on the same object as the survivor view and receives the id of the entity that
        // the view finds.
        var bound = owner.Add<Bound>();
        var owned = client.Meta.GetEntities().First(entity => entity.HasSurvivorTemplate);

        night.RawValue = new("json/nights/Night_001");
        survivor.RawValue = owned.SurvivorTemplate.TemplateId;
        Assert.Equal(
            client.Balance.GetNight(night.Value).powerRatingBase.expectedSurvivorCount,
            night.PowerRatingBaseExpectedSurvivorCount.Value
        );
        Assert.Equal(owned.id, bound.RawValue);

        night.Clear();
        // No survivor has this template, so the bound view falls back to the default id instead of
        // keeping the last one.
        survivor.RawValue = new("json/survivors/Stranger");
        Assert.Equal((null, default), (night.Id.Value, bound.RawValue));
    }

    [Fact]
    public void ASeasonShowsOneBracketAgainAfterItWasHidden()
    {
        using var client = TestClient.Start();
        var season = client.Stage<CompetitiveSeasonRatingBracketBalanceValuesView>(
            "<CompetitiveSeasonRatingBracketBalanceValuesView><RatingBracketInfoView/></CompetitiveSeasonRatingBracketBalanceValuesView>"
        );
        var bracket = season.RatingBracketInfoView;
        (string?, int, int) Shown() =>
            (bracket.ratingTypeViews.Value, bracket.ratingRequirementViews.Value, bracket.ratingToViews.Value);

        season.RawValue = "json/competitiveSeasons/Season_01";
        season.SetRatingBracketTemplateId("json/ratingBracket/RatingBracket_02");
        Assert.Equal(("Trophy", 150, 500), Shown());

        season.Enabled = false;
        Assert.Equal((null, 0, 0), Shown());
        season.Enabled = true;
        // The same bracket is asked for a second time. Hiding has emptied the fields, so the view
        // must not skip the id as one it already shows. The season itself does not have to be set
        // again.
        season.SetRatingBracketTemplateId("json/ratingBracket/RatingBracket_02");
        Assert.Equal(("Trophy", 150, 500), Shown());
    }

    [Fact]
    public void SurvivalNightsShowTheirTrophies()
    {
        using ViewStage stage = new();
        SurvivalNightsBalanceData record = new()
        {
            id = "json/survival/One",
            balanceValues = new() { nightWinTrophies = 7 },
        };
        // The view looks its record up here, so the context has to be in place before an id is
        // set.
        Singletons.BalanceValuesContext = new() { balanceValuesProvider = TestWorld.BalanceWith(record) };
        var view = New<SurvivalNightsBalanceDataTemplateIdView>();

        view.RawValue = new(record.id);
        Assert.Equal((7, record.id), (view.BalanceValuesNightWinTrophies.Value, view.Id.Value));

        view.Clear();
        Assert.Equal((0, null), (view.BalanceValuesNightWinTrophies.Value, view.Id.Value));
    }

    [Fact]
    public void TicksAreShownAsSeconds()
    {
        using var client = TestClient.Start();
        var view = client.Stage<TickToSecondsView>();

        // A second has 30 ticks: 45 / 30 = 1.5.
        view.RawValue = 45;

        Assert.Equal(1.5f, view.seconds.Value, 0.001f);
    }

    [Fact]
    public void ATermCannotBeTranslatedWhileTheGameRunsWithoutItsService()
    {
        using var client = TestClient.Start();
        var view = client.Stage<ReplaceStringView>("""<ReplaceStringView localized="true"/>""");
        var context = Singletons.ClientContext;

        Singletons.ClientContext = null;
        // The error is caught and kept so that the context is put back before any assertion can
        // fail, and before the client is disposed.
        var error = Record.Exception(() => view.RawValue = "Button_Cancel");
        Singletons.ClientContext = context;

        Assert.StartsWith("No Localization Service available for translating term Button_Cancel", error?.Message);
        // The term was stored although setting it threw. With the service back, reading Value
        // translates it without another assignment.
        Assert.Equal("Cancel", view.Value);
    }

    /// <summary>
    /// The overrides do nothing because the test only reads the RawValue that the base class holds.
    /// </summary>
    sealed class Bound : MetaEntityStateView
    {
        protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) { }

        protected override void CleanUp() { }
    }
}
