/*
 * Shows whether the player settings hold an entity for this view's IndicatorId. The answer is
 * looked up afresh both when the id is set and when the listener reports a change, so it does not
 * matter which of the two comes first.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.PlayerSetting;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The mark on one new thing. It is a part of the view that listens for it.</summary>
[SceneData]
public sealed class IndicatorIdView : IIndicatorEventListener
{
    public BoolViews HasIndicatorViews = new();

    [SceneIgnore]
    public string IndicatorId
    {
        get;
        set
        {
            field = value;
            Show();
        }
    } = "";

    public void Initialize(IListenerHandle listener) => listener.ReplaceIndicatorEventListener(this);

    /// <summary>
    /// The reported ids are not read, since Show asks for its own id again.
    /// </summary>
    public void IndicatorAddedOrRemoved(ICollection<PlayerSettingEntityId> entityIds) => Show();

    public void CleanUp() => HasIndicatorViews.Clear();

    void Show()
    {
        if (!string.IsNullOrEmpty(IndicatorId))
            HasIndicatorViews.Value =
                DioramaContexts.SharedInstance.PlayerSetting.TryGetEntityWithIndicator(IndicatorId) is not null;
    }
}
