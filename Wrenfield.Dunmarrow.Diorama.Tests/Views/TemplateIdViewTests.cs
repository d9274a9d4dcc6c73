/*
 * Checks that the id views on one scene object turn an id into data: the night view shows values
 * from its balance record, and the survivor view hands the id of the matching meta entity to the
 * state view beside it. Clearing, or an id that matches nothing, must empty them again.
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
        // No survivor has this id, so the bound view must fall back to the default and not keep
        // the previous survivor.
        survivor.RawValue = new("json/survivors/Stranger");
        Assert.Equal((null, default), (night.Id.Value, bound.RawValue));
    }

    /// <summary>
    /// Does nothing when bound, so the test can read RawValue alone.
    /// </summary>
    sealed class Bound : MetaEntityStateView
    {
        protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) { }

        protected override void CleanUp() { }
    }
}
