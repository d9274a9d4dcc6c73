namespace Wrenfield.Dunmarrow.Diorama;

public sealed class SurvivorStartUIBehaviour : DioramaBehaviour
{
    /// <summary>A village starts with its survivors given, so there is no choice to send.</summary>
    public void ConfirmSurvivorSelection() { }
}
