/*
 * Counts new things of one indicator type and shows the number and whether it is above zero. The
 * owner calls Initialize and sets the two properties; each setter, and each listener event, runs
 * Recount, which asks IndicatorService afresh instead of adjusting the old number.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.PlayerSetting;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A badge: how many new things of one kind there are. It is a part of the view that listens for it.</summary>
[SceneData]
public sealed class IndicatorGroupView : IIndicatorEventListener, IIgnoreIndicatorInGroupEventListener
{
    public IntViews IndicatorCountViews = new();
    public BoolViews ShowIndicatorViews = new();

    [SceneIgnore]
    public IndicatorType IndicatorType
    {
        get;
        set
        {
            field = value;
            Recount();
        }
    }

    [SceneIgnore]
    public bool DontIgnoreIgnoredIndicators
    {
        get;
        set
        {
            field = value;
            Recount();
        }
    }

    public void Initialize(IListenerHandle listener)
    {
        listener.ReplaceIndicatorEventListener(this);
        listener.ReplaceIgnoreIndicatorInGroupEventListener(this);
    }

    public void IndicatorAddedOrRemoved(ICollection<PlayerSettingEntityId> entityIds) => Recount();

    public void IgnoreIndicatorInGroupAddedOrRemoved(ICollection<PlayerSettingEntityId> entityIds) => Recount();

    public void CleanUp()
    {
        (IndicatorType, DontIgnoreIgnoredIndicators) = (IndicatorType.None, false);
        // The type is already None here, so the setters' recounts returned early and can't refill
        // these views.
        IndicatorCountViews.Clear();
        ShowIndicatorViews.Clear();
    }

    void Recount()
    {
        // Without a type there is nothing to count, and the views stay as they are.
        if (IndicatorType == IndicatorType.None)
            return;
        IndicatorCountViews.Value = Singletons.IndicatorService.GetIndicatorCount(
            IndicatorType,
            !DontIgnoreIgnoredIndicators
        );
        ShowIndicatorViews.Value = IndicatorCountViews.Value > 0;
    }
}
