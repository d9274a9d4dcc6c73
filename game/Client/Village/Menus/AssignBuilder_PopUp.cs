namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The frame of an <see cref="AssignBuilderUI"/>, which closes with the job that it asks about.
/// </summary>
public sealed class AssignBuilder_PopUp : TitledMenu<AssignBuilder_PopUpArgs>
{
    public override void GoBack() => Get<AssignBuilderUI>()!.OnCloseClick();
}
