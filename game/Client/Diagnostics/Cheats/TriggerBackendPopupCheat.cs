/*
 * Edits one popup configuration in place, frame by frame, and queues it on a new UI entity when
 * the row's button is used. The entity is handed the row's own object.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows a notice as the server would send it. Later edits also change one that still waits.</summary>
public sealed class TriggerBackendPopupCheat() : ClientCheatRow("Trigger Backend Popup")
{
    const int LongestText = 60;

    readonly BackendPopupConfig config = new()
    {
        locaTitle = "",
        locaText = "",
        imageKey = "",
    };

    public override void RenderCheat()
    {
        using var column = Gui.Column();
        Gui.Space(40);
        config.locaTitle = LabeledTextField("locaTitle:", config.locaTitle);
        config.locaText = LabeledTextField("locaText:", config.locaText);
        config.imageKey = LabeledTextField("imageKey:", config.imageKey);
        config.buttonFunction = EnumToggleButton("buttonFunction", config.buttonFunction);
        config.openRule = EnumToggleButton("openRule", config.openRule);

        var isEvent = Gui.Toggle("IsEventPopup", config.backendPopupEventConfig is not null);
        // Unticking drops the event details, so ticking again starts with new ones. While it stays
        // ticked, the same object is carried on.
        config.backendPopupEventConfig = isEvent ? config.backendPopupEventConfig ?? new() : null!;
        if (config.backendPopupEventConfig is { } details)
            details.isStartEventPopup = Gui.Toggle("isStartEventPopup", details.isStartEventPopup);

        Button(Name, () => Contexts.UI.CreateEntity().AddBackendPopupQueue(config));
        Gui.Space(40);
    }

    static string LabeledTextField(string label, string text)
    {
        using var row = Gui.Row();
        Gui.Label(label);
        return Gui.TextField(text, LongestText);
    }

    static T EnumToggleButton<T>(string label, T value)
        where T : struct, Enum
    {
        using var row = Gui.Row();
        Gui.Label(label);
        var values = Enum.GetValues<T>();
        // Steps to the next value and wraps round: of three values, index 2 leads to (2 + 1) % 3 =
        // 0. A value that the enum doesn't define has index -1 and leads to the first.
        return Gui.Button($"{value}") ? values[(Array.IndexOf(values, value) + 1) % values.Length] : value;
    }
}
