using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>For views that read the night's outcome from the context, and only need to hear that it came or went.</summary>
public sealed class OutcomeWatcher(Action changed) : IWinContextStateListener, IDefeatContextStateListener
{
    public void ListenOn(IListenerHandle listener)
    {
        listener.AddWinContextStateListener(this);
        listener.AddDefeatContextStateListener(this);
    }

    public void WinChanged(NightId newNightId, int newDifficultyIndex, NightTypes newNightType) => changed();

    public void WinRemoved() => changed();

    public void DefeatChanged(NightId newNightId, NightTypes newNightType) => changed();

    public void DefeatRemoved() => changed();
}
