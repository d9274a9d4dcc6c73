/*
 * Works out the time left of the day as its end minus the current game time. The two come through
 * separate listeners in either order, so each change stores its own half and takes the difference
 * again.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The game time that is left of the day.</summary>
public sealed class DayGameTimeUI : UIListenerBaseBehaviour, IGameTimeContextStateListener, IMaxGameTimeAnyStateListener
{
    public GameTimeViews CurrentGameTimeViews = new();
    public GameTimeViews GameTimeLeftViews = new();

    GameTime now;
    GameTime end;

    /// <summary>
    /// The new time is stored within the subtraction: with an end of 100 and a new time of 30, the
    /// views get 70.
    /// </summary>
    public void GameTimeChanged(GameTime newValue) => GameTimeLeftViews.Value = end - (now = newValue);

    public void GameTimeRemoved() => now = default;

    public void MaxGameTimeChanged(CoreEntityId entityId, GameTime newValue) =>
        GameTimeLeftViews.Value = (end = newValue) - now;

    public void MaxGameTimeRemoved(CoreEntityId entityId) => end = default;

    public override void CleanUp()
    {
        Views.Clear(CurrentGameTimeViews, GameTimeLeftViews);
        // Drops both halves, so that the next use doesn't count from old times.
        now = end = default;
    }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddGameTimeContextStateListener(this);
        listener.AddMaxGameTimeAnyStateListener(this);
    }
}
