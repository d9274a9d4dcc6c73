namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Opens a menu that nobody has asked for, when its turn has come.</summary>
public abstract class UnaskedMenuSystem : IExecuteSystem
{
    readonly MenuTurn turn;

    protected UnaskedMenuSystem(MenuTurns turns, MenuTurn turn)
    {
        (Turns, this.turn) = (turns, turn);
        turns.Add(this, turn);
    }

    /// <summary>Whether there is something to show, and this is a moment for it.</summary>
    public abstract bool IsWaiting { get; }
    protected MenuTurns Turns { get; }

    public virtual void Execute()
    {
        if (IsWaiting && Turns.IsTurnOf(turn))
            Open();
    }

    protected abstract void Open();
}
