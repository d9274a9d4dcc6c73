namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>It stays as long as a stranger's village is on the board, so the way out of it leads home.</summary>
public sealed class VisitEnemy : TitledMenu<VisitEnemyArgs>
{
    public override void GoBack() => HomeLink.Follow();
}
