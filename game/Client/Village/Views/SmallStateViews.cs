using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;
using MetaListener = Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class FogOfWarView
    : UIListenerBaseBehaviour,
        IFogOfWarContextStateListener,
        IDayContextStateListener,
        ICombatContextStateListener,
        IEveningAnyStateListener
{
    public BoolViews isFogOfWarVisible = new();
    public BoolViews isDayViews = new();
    public BoolViews isNightViews = new();
    public BoolViews isEvening = new();

    public void ShowFogOfWar() => NewAction().AddToggleFogOfWarAction(true);

    public void HideFogOfWar() => NewAction().AddToggleFogOfWarAction(false);

    public void IsFogOfWarChanged(bool newValue) => isFogOfWarVisible.Value = newValue;

    public void IsDayChanged(bool newValue) => isDayViews.Value = newValue;

    public void IsCombatChanged(bool newValue) => isNightViews.Value = newValue;

    public void IsEveningChanged(CoreEntityId entityId, bool newValue)
    {
        isEvening.Value = newValue;
        isDayViews.Value &= !newValue;
    }

    protected override void BeforeInitialize() => Views.Clear(isFogOfWarVisible, isDayViews, isNightViews, isEvening);

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddFogOfWarContextStateListener(this);
        listener.AddDayContextStateListener(this);
        listener.AddCombatContextStateListener(this);
        listener.AddEveningAnyStateListener(this);
    }
}

public sealed class HideGameFieldView : UIListenerBaseBehaviour, IHideGameBoardContextStateListener
{
    public BoolViews HideGameFieldViews = new();

    public void IsHideGameBoardChanged(bool newValue) => HideGameFieldViews.Value = newValue;

    public override void CleanUp() => HideGameFieldViews.Clear();

    protected override void Initialize(IListenerHandle listener) => listener.AddHideGameBoardContextStateListener(this);
}

public sealed class SeasonViewBehaviour : UIListenerBaseBehaviour, ISeasonContextStateListener
{
    public StringViews seasonTemplateIdViews = new();

    public void SeasonChanged(TemplateId newSeasonTemplateId) =>
        seasonTemplateIdViews.Value = newSeasonTemplateId.value;

    public void SeasonRemoved() => seasonTemplateIdViews.Value = "";

    protected override void BeforeInitialize() => seasonTemplateIdViews.Clear();

    protected override void Initialize(IListenerHandle listener) => listener.AddSeasonContextStateListener(this);
}

public sealed class FoodConsumptionView : CoreEntityStateView, IFoodConsumedStateListener
{
    public IntViews FoodConsumedCountViews = new();
    public BoolViews HasFoodConsumedViews = new();

    /// <summary>For the end of the animation that shows the meal.</summary>
    public void RemoveFoodConsumed()
    {
        if (Core.TryGetEntityWithId(RawValue) is { HasFoodConsumed: true } survivor)
            survivor.RemoveFoodConsumed();
    }

    public void FoodConsumedChanged(int newValue) =>
        (FoodConsumedCountViews.Value, HasFoodConsumedViews.Value) = (newValue, true);

    public void FoodConsumedRemoved() => Views.Clear(FoodConsumedCountViews, HasFoodConsumedViews);

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.ReplaceFoodConsumedStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        FoodConsumedRemoved();
    }
}

public sealed class StartEndRealTimeView
    : MetaEntityStateView,
        MetaListener.IRemainingTimeUntilStartStateListener,
        MetaListener.IRemainingTimeUntilEndStateListener,
        MetaListener.IStartedStateListener,
        MetaListener.IEndedStateListener
{
    public BoolViews isStartedViews = new();
    public BoolViews isEndedViews = new();
    public IntViews remainingTimeUntilStartViews = new();
    public IntViews remainingTimeUntilEndViews = new();

    public void RemainingTimeUntilStartChanged(long newUtcSeconds) =>
        remainingTimeUntilStartViews.Value = int.CreateSaturating(newUtcSeconds);

    public void RemainingTimeUntilStartRemoved() { }

    public void RemainingTimeUntilEndChanged(long newUtcSeconds) =>
        remainingTimeUntilEndViews.Value = int.CreateSaturating(newUtcSeconds);

    public void RemainingTimeUntilEndRemoved() { }

    public void IsStartedChanged(bool newValue) => isStartedViews.Value = newValue;

    public void IsEndedChanged(bool newValue) => isEndedViews.Value = newValue;

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.AddRemainingTimeUntilEndStateListener(identifier, this);
        listener.AddRemainingTimeUntilStartStateListener(identifier, this);
        listener.AddStartedStateListener(identifier, this);
        listener.AddEndedStateListener(identifier, this);
    }

    protected override void CleanUp() =>
        Views.Clear(isStartedViews, isEndedViews, remainingTimeUntilStartViews, remainingTimeUntilEndViews);
}
