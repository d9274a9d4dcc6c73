/*
 * Shows whether it is evening and how much time is left, as a number and as text. The time and its
 * maximum arrive in separate events, so each stores its part, in restTimeIntViews or maxSeconds,
 * and then calls ShowText to build the text from both.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class EveningUIBehaviour
    : UIListenerBaseBehaviour,
        IEveningAnyStateListener,
        IGameTimeContextStateListener,
        IMaxGameTimeAnyStateListener
{
    public BoolViews isEvening = new();
    public IntViews restTimeIntViews = new();
    public StringViews restTimeStringViews = new();

    int maxSeconds;

    public void IsEveningChanged(CoreEntityId entityId, bool newValue) => isEvening.Value = newValue;

    public void GameTimeChanged(GameTime newValue)
    {
        restTimeIntViews.Value = newValue.seconds;
        ShowText();
    }

    public void GameTimeRemoved() => Views.Clear(restTimeIntViews, restTimeStringViews);

    public void MaxGameTimeChanged(CoreEntityId entityId, GameTime newValue)
    {
        maxSeconds = newValue.seconds;
        ShowText();
    }

    /// <summary>
    /// Treats removal as a maximum of zero, so the text is rebuilt at once instead of cleared.
    /// </summary>
    public void MaxGameTimeRemoved(CoreEntityId entityId) => MaxGameTimeChanged(entityId, GameTime.Zero);

    public override void CleanUp()
    {
        Views.Clear(isEvening, restTimeIntViews, restTimeStringViews);
        maxSeconds = 0;
    }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddEveningAnyStateListener(this);
        listener.AddGameTimeContextStateListener(this);
        listener.AddMaxGameTimeAnyStateListener(this);
    }

    void ShowText()
    {
        // Formats nothing when no text view is bound; at 0 seconds left the text is empty.
        if (restTimeStringViews.Views.Count > 0)
            restTimeStringViews.Value =
                restTimeIntViews.Value == 0
                    ? ""
                    : Singletons.GameTimeService.CalculateDisplayTimeString(restTimeIntViews.Value, maxSeconds);
    }
}
