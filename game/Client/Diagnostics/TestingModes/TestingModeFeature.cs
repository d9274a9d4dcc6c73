namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A testing mode is a list of small rules that undo the game's pressures. They run in the order they are given.</summary>
public abstract class TestingModeFeature(DioramaContexts contexts) : Feature
{
    protected CoreContext Core => contexts.Contexts.core;
    protected MetaContext Meta => contexts.Contexts.meta;
    protected CommandContext Commands => contexts.Contexts.command;
    protected UIContext UI => contexts.UI;

    protected void Whenever(IMatcher<CoreEntity> added, Action<CoreEntity> rule) =>
        Add(new EntityRule(Core, added, rule));

    protected void OnceAfter(ICollector change, Action rule) => Add(new ChangeRule(change, rule));

    protected void EachTick(IMatcher<CoreEntity> members, Action<CoreEntity> rule) =>
        Add(new TickRule(Core, members, rule));

    protected void AtStart(Action rule) => Add(new StartRule(rule));

    protected void AtEnd(Action rule) => Add(new EndRule(rule));

    protected void Show(bool isShown, params UIType[] groups)
    {
        foreach (var group in groups)
            UI.TryGetEntityWithUIGroup(group)?.ReplaceToggleUI(isShown);
    }

    /// <summary>Uses each skill as soon as it is ready, while the tester has switched that on.</summary>
    protected void FireSkillsWhenReady()
    {
        EachTick(
            CoreMatcher
                .AllOf(CoreMatcher.Survivor, CoreMatcher.AdrenalineFull)
                .NoneOf(CoreMatcher.SurvivorSkillActivationPending, CoreMatcher.SurvivorSkillActive),
            survivor =>
            {
                if (Core is { IsCombat: true, HasAutoSkillActivation: true, AutoSkillActivation.Enabled: true })
                    Commands.CreateEntity().AddSurvivorSkillCommand(survivor.id);
            }
        );
        AtEnd(() => Core.AutoSkillActivationEntity?.ReplaceAutoSkillActivation(false));
    }

    protected void ReturnToVillage()
    {
        contexts.Message.IsIgnoreMessages = false;
        contexts.Action.CreateEntity().IsRequestMainVillageMessageAction = true;
        UI.ReplaceVisitVillage(Core.PlayerId.Value, VillageId.Empty, VillageType.Current);
    }

    sealed class EntityRule(CoreContext core, IMatcher<CoreEntity> added, Action<CoreEntity> rule)
        : AddedSystem(core, added)
    {
        protected override void ExecuteOnEach(CoreEntity entity) => rule(entity);
    }

    sealed class ChangeRule(ICollector change, Action rule) : ChangeSystem(change)
    {
        protected override void ExecuteOnce() => rule();
    }

    sealed class TickRule(CoreContext core, IMatcher<CoreEntity> members, Action<CoreEntity> rule)
        : TickEntitySystem(core, members)
    {
        protected override void ExecuteOnEach(CoreEntity entity) => rule(entity);
    }

    sealed class StartRule(Action rule) : IInitializeSystem
    {
        public void Initialize() => rule();
    }

    sealed class EndRule(Action rule) : ITearDownSystem
    {
        public void TearDown() => rule();
    }
}
