namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Lets a button wait. While the flag is true, the button shows three dots and takes no click.
/// </summary>
public sealed class BoolViewButtonWaiting : BoolView
{
    protected override void Show() => Found<Button>(null).IsWaiting = Value;
}

/// <summary>Says why the control on its object is off, when that is pressed anyway.</summary>
public sealed class RefusalReason : ViewScenic
{
    /// <summary>The key of the reason: the player reads the text "Error_" and this.</summary>
    public string error = "";

    public static void Tell(string error, params object[] values) =>
        Singletons.Client?.ActionErrorHandler.HandleError(new(error, values));

    protected override void OnWake() => Found<Control>(null).Refused.Add(() => Tell(error));
}
