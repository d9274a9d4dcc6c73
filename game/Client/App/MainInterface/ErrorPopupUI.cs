/*
 * Shows one error message at a time: a header, a body and a flag for its kind. ShowError picks the
 * flag by message type, lowers the one before and activates the object, so a new message replaces
 * the one on display. Close only deactivates the object, and OnDisable then clears the flag.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public interface IErrorPopupUI
{
    void ShowError(IErrorMessage errorMessage);
}

public sealed class ErrorPopupUI : DioramaBehaviour, IErrorPopupUI
{
    public StringViews errorHeaderViews = new();
    public StringViews errorBodyViews = new();
    public BoolViews infoBoolViews = new();
    public BoolViews errorBoolViews = new();
    public BoolViews warningBoolViews = new();
    public BoolViews timeoutBoolViews = new();
    public BoolViews maintenanceBoolViews = new();
    public BoolViews versionMismatchBoolViews = new();
    public BoolViews noInternetConnectionViews = new();
    public BoolViews villageUnderAttack = new();

    BoolViews? shownKind;

    public void ShowError(IErrorMessage errorMessage)
    {
        // Looked up before anything is changed, so a type without views throws and leaves the
        // pop-up as it was.
        var kind = ViewsOf(errorMessage.MessageType);
        // Lowered before the new flag is raised. In the other order, two messages of the same kind
        // in a row would end with the flag false.
        shownKind?.Value = false;
        (shownKind = kind).Value = true;
        errorHeaderViews.Value = errorMessage.HeaderText;
        errorBodyViews.Value = errorMessage.BodyText;
        SceneObject.SetActive(true);
    }

    public void Close() => SceneObject.SetActive(false);

    /// <summary>
    /// Still null if no message was ever shown.
    /// </summary>
    protected override void OnDisable() => shownKind?.Clear();

    BoolViews ViewsOf(ErrorMessageType type) =>
        type switch
        {
            ErrorMessageType.Info => infoBoolViews,
            ErrorMessageType.Error => errorBoolViews,
            ErrorMessageType.Warning => warningBoolViews,
            ErrorMessageType.Timeout => timeoutBoolViews,
            ErrorMessageType.Maintenance => maintenanceBoolViews,
            ErrorMessageType.VersionMismatch => versionMismatchBoolViews,
            ErrorMessageType.NoInternetConnectionAvailable => noInternetConnectionViews,
            ErrorMessageType.VillageUnderAttack => villageUnderAttack,
            _ => throw new ArgumentOutOfRangeException(nameof(type), $"ErrorMessageType {type} is not implemented yet"),
        };
}
