/*
 * Checks small views that watch entities in the shared contexts or show a single value. A test
 * creates or changes entities, runs the stage so that listeners are told, and reads the view.
 * Several views also read the present state when they are set up or created, so some assertions
 * come before the first frame. The order of creating entity and view therefore matters in many of
 * these tests.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class SmallViewTests : IDisposable
{
    readonly ViewStage stage = new();

    static DioramaContexts All => DioramaContexts.SharedInstance;

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Switching the view off must take its listener away. If the first Relay stayed, the one
    /// change below would reach two of them and Reports would be 2.
    /// </summary>
    [Fact]
    public void AViewThatIsEnabledAgainHearsEachChangeOnce()
    {
        var view = New<CountingHands>();
        view.Enabled = false;
        view.Enabled = true;

        UI.CreateEntity().IsTutorialDragHandTarget = true;
        stage.Run();

        Assert.Equal(1, view.Reports);
    }

    [Fact]
    public void ACollectorMakesChildrenForWhatEntersItsGroupAndTakesItsSystemAlong()
    {
        UI.CreateEntity().AddIndex(0);
        var view = new SceneObject().Add(
            new Collecting { Item = Template.Parse("<FixedCountScrollSnapElementView/>"), RotateElements = true }
        );
        // The view puts its system on an entity of its own, and the test runs that system by hand
        // instead of waiting for a frame.
        var holder = UI.GetEntities(UIMatcher.ViewExecuteSystem).Single();
        var (stays, leaves) = (UI.CreateEntity(), UI.CreateEntity());
        stays.AddIndex(1);
        leaves.AddIndex(2);
        // This entity loses its Index before the system runs. Three entities have had one by then,
        // but only two children may result.
        leaves.RemoveIndex();

        holder.ViewExecuteSystem.Value.Execute();

        Assert.Equal(2, view.Transform.ChildCount);
        // Two children share a full turn, 360 / 2 = 180 degrees apart. The absolute value is taken
        // because the same half turn can be read as 180 or -180.
        Assert.Equal(180, MathF.Abs(view.GetChild(stays.id)!.Transform.LocalEulerAngles.Z), 0.01f);
        EngineObject.DestroyNow(view.SceneObject);
        Assert.Empty(UI.GetEntities(UIMatcher.ViewExecuteSystem));
    }

    [Fact]
    public void ACreatorThatIsDisposedWithItsObjectComplainsAndGivesItBack()
    {
        var parent = new SceneObject().Transform;
        var creator = new SceneObjectCreator { UseAsParent = parent, UIAssetPath = "Templates/Menu/CostInfoView" };
        // The template has no ShopShieldUI, so the callback must not run; the creator logs the
        // failed setup instead.
        creator.Setup<ShopShieldUI>(_ => Assert.Fail());
        stage.RunUntil(() => creator.IsResultDone);

        // Disposing without clearing first is the second complaint. The created object still has
        // to leave the parent, which the child count of 0 confirms after two frames.
        creator.Dispose();
        stage.Run(2);

        stage.ExpectedErrors = 2;
        Assert.Contains("Failed Setup. There is no component of type: ShopShieldUI", stage.Host.Log.Errors[0].Message);
        Assert.Contains("CostInfoView was created but not cleared.", stage.Host.Log.Errors[1].Message);
        Assert.Equal(0, parent.ChildCount);
    }

    [Fact]
    public void AHandThatClicksAndDragsCountsOnce()
    {
        // One entity is a target for both click and drag, the other for drag alone. That makes
        // three marks on two entities, and the script must count entities: 2, not 3.
        var (both, drag) = (UI.CreateEntity(), UI.CreateEntity());
        both.AddTutorialClickHandTarget(new(1));
        both.IsTutorialDragHandTarget = drag.IsTutorialDragHandTarget = true;
        var script = New<TutorialHandCameraOrderScript>();
        Assert.Equal(2, script.ClickHandCount.Count.Value);

        drag.IsTutorialDragHandTarget = false;
        stage.Run();
        Assert.Equal(1, script.ClickHandCount.Count.Value);

        // Switching the script off resets the count at once, with no frame in between, although
        // one target still exists.
        script.Enabled = false;
        Assert.Equal(0, script.ClickHandCount.Count.Value);
    }

    [Fact]
    public void APromotionSumsTheCardsOfItsMainBenefitByRarity()
    {
        var view = New<PromotionViewConfigView>();

        // The cards are grouped by rarity: Common 3 + 2 = 5 and Supreme 1, so two card views
        // appear. They arrive over some frames, hence the wait.
        view.RawValue = Promotion(new(RarityType.Common, 3), new(RarityType.Supreme, 1), new(RarityType.Common, 2));
        stage.RunUntil(() => view.All<CardInfoView>().Count == 2);

        Assert.Equal(
            [new(RarityType.Common, 5), new(RarityType.Supreme, 1)],
            view.All<CardInfoView>().Select(card => card.RawValue)
        );
        Assert.Equal(
            "PromotionViewConfigView doesn't support the rarity: Valuable",
            Assert
                .Throws<ArgumentException>(() => view.RawValue = Promotion(new RewardCardInfo(RarityType.Valuable, 1)))
                .Message
        );
        // A value other than 0 is put in by hand, so that the reset by Clear can be seen.
        view.SavePercentage.Value = 30;
        view.Clear();
        Assert.Equal((0, 0), (view.All<CardInfoView>().Count, view.SavePercentage.Value));

        // The inner braces add to the list that PromotionBenefits already holds, so the config
        // must create that list itself. The one benefit added here is the main one.
        static PromotionViewConfig Promotion(params RewardCardInfo[] cards) =>
            new() { PromotionBenefits = { new() { CardRewards = [.. cards] } } };
    }

    [Fact]
    public void AGroupOfTheInterfaceIsSwitchedByItsTypeWhichOnlyOneMayHave()
    {
        const string Group = """<UITypeViewBase uiType="HudDay"/>""";
        var view = stage.Load<UITypeViewBase>(Group);

        UI.GetEntityWithUIGroup(UIType.HudDay).ReplaceToggleUI(false);
        stage.Run();
        // A second view of the same type logs one error when it is loaded. After it is disabled,
        // no entity is found for the group any more.
        stage.Load<UITypeViewBase>(Group).Enabled = false;

        stage.ExpectedErrors = 1;
        Assert.Equal((0, false), (view.canvasGroup!.Alpha, view.canvasGroup.BlocksRays));
        Assert.Null(UI.TryGetEntityWithUIGroup(UIType.HudDay));
    }

    [Fact]
    public void TheViewsOfATouchFollowItsPlaceAndItsTarget()
    {
        var (touch, target) = (All.Input.CreateEntity(), Core.CreateEntity());
        var (place, aim) = (New<TouchInputEntityStateView>(), New<TargetCoreEntityInputEntityStateView>());
        // The inner view has to be set before Setup, because Setup already passes the target's id
        // on to it.
        aim.coreEntityView = New<ResourceView>();
        touch.AddTouch(0, new(120, 48), 0);
        touch.AddTargetCoreEntity(target.id);
        place.Setup(touch.id);
        aim.Setup(touch.id);
        Assert.Equal((120, target.id), (place.PositionViews.Value.X, aim.coreEntityView.RawValue));

        // Removing the components is told through listeners, so the views fall back to 0 and the
        // empty id only after a frame.
        touch.RemoveTouch();
        touch.RemoveTargetCoreEntity();
        stage.Run();

        Assert.Equal((0, CoreEntityId.Empty), (place.PositionViews.Value.X, aim.coreEntityView.RawValue));
    }

    /// <summary>
    /// A lost connection is hidden during a night or the tutorial. Defeat ends the fight, so "night
    /// defeat" shows the sign again although the night is still set.
    /// </summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("night", false)]
    [InlineData("night defeat", true)]
    [InlineData("tutorial", false)]
    public void ALostConnectionShowsExceptInAFightOrTheTutorial(string state, bool isShown)
    {
        // The connection is there first, so that its loss below is a change the sign has to
        // notice.
        UI.IsBackendAvailable = true;
        var sign = New<ConnectionUI>();

        UI.IsBackendAvailable = false;
        All.Tutorial.IsTutorial = state == "tutorial";
        if (state.Contains("night"))
            BeginNight();
        if (state.Contains("defeat"))
            Core.SetDefeat(default, default);
        stage.Run();

        Assert.Equal(isShown, sign.badConnectionViews.Value);
    }

    [Fact]
    public void AQueuedRankIsShown()
    {
        var queue = New<RankQueueUI>();

        queue.SimulateLevelUp(3);
        queue.PauseRankUpQueue();
        stage.Run();

        Assert.Equal((true, true), (queue.IsRankUpQueuedViews.Value, UI.IsPauseRankUpQueue));
    }

    [Fact]
    public void TheSmokeTestCallsTheEnemiesOnceAndAsksForTheAutomaticDefence()
    {
        New<DunmarrowSmokeTest>();
        BeginNight();

        // Five frames give the smoke test the chance to send its command again; a single one must
        // exist at the end.
        stage.Run(5);

        Assert.Single(All.Contexts.command.GetEntities(CommandMatcher.StartNightSpawnCommand));
        Assert.True(Acting.TakeAction<AutoDefendActionComponent>().SetActive);
    }

    /// <summary>
    /// Both callers need only the fact that a night is set, so the values are left at their
    /// defaults.
    /// </summary>
    static void BeginNight() =>
        Core.SetNight(default, default!, default!, default!, 0, 0, default!, default, 0, default);

    sealed class CountingHands : AnyEntityStateViewBase<UIEntityId>
    {
        public int Reports { get; private set; }

        // A listener of its own for each handle, so that one left behind would be heard too.
        protected override void InitializeListener(IListenerHandle listener) =>
            listener.AddTutorialDragHandTargetAnyStateListener(new Relay(this));

        sealed class Relay(CountingHands view) : ITutorialDragHandTargetAnyStateListener
        {
            public void IsTutorialDragHandTargetChanged(UIEntityId entityId, bool newValue) => view.Reports++;
        }
    }

    /// <summary>
    /// The group is made of the entities that have an Index, so adding or removing that component
    /// moves an entity in or out.
    /// </summary>
    sealed class Collecting : CollectorEntityStateViewBase<UIEntity, UIEntityId>
    {
        protected override IMatcher<UIEntity> Matcher => UIMatcher.Index;
    }
}
