namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Switches the pointer's events on when its scene starts.</summary>
public sealed class EventSystemController : DioramaBehaviour
{
    protected override void OnStart() => EventSystem.Current.Enabled = true;
}
