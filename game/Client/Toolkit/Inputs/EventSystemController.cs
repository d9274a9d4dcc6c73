namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Sees to it that its scene takes the pointer.</summary>
public sealed class EventSystemController : DioramaBehaviour
{
    protected override void OnStart() => EventSystem.Current.Enabled = true;
}
