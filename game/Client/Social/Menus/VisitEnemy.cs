namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The header over a stranger's village. It stays as long as that is on the board, so the way out of it leads home.
/// </summary>
public sealed class VisitEnemy : TitledMenu<VisitEnemyArgs>
{
    public override void GoBack() => HomeLink.Follow();
}
