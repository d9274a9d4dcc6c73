namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Tells the player why an action failed, in the words of the text "Error_" and its key.</summary>
public sealed class ActionErrorHandler(StringViews localizedErrorStringViews, TriggerViews triggerViews)
    : IActionErrorHandler
{
    const string Suppressed = "#DoNotShow";

    public void HandleError(FilterActionError error)
    {
        if (error.IsEmpty)
            return;

        Log.Info(error.error!);
        localizedErrorStringViews.Value = Localization.Find($"Error_{error.error}") switch
        {
            null or "" => $"<{error.error}>",
            Suppressed => "",
            var text => string.Format(Localization.Culture, text, error.formatStrings ?? []),
        };
        triggerViews.Trigger();
    }
}
