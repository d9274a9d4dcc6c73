/*
 * Builds an XML element tree for a behaviour class from the fields and methods that its SceneClass
 * lists, and returns it as text. Methods without a parameter supply the close action and the
 * buttons. Each field is tried first as a value row, then as a list row, and is left out if
 * neither fits. Nothing is kept between calls, but the result depends on the scene tables and on
 * which English texts exist.
 */
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace DioramaEngine;

/// <summary>Writes the first draft of a menu's file, from what its class has: values, lists and click handlers.</summary>
public static partial class PlainLayout
{
    /// <summary>
    /// Matches the empty spot before a capital that follows a lowercase letter or digit, or an
    /// underscore: "Gold2Max_Bonus" splits into "Gold2 Max Bonus", while a run such as "HP" stays
    /// whole.
    /// </summary>
    [GeneratedRegex("(?<=[a-z0-9])(?=[A-Z])|_")]
    private static partial Regex WordGap { get; }

    /// <summary>
    /// The capital after "On" is required, so "Online" is no handler.
    /// </summary>
    [GeneratedRegex("^On(?=[A-Z])|Click(ed)?$")]
    private static partial Regex HandlerWords { get; }

    /// <summary>The layout for the class of that name; null if there is none.</summary>
    public static string? Write(string className) =>
        SceneTables.Find(className, typeof(DioramaBehaviour)) is [var type, ..] ? Write(type) : null;

    public static string Write(Type menu, string? name = null)
    {
        name ??= menu.Name;
        var sceneClass = SceneClass.Of(menu);
        // SceneClass joins a class's own methods and its bases' without removing repeats, so
        // Distinct keeps an override from getting two buttons.
        var methods = sceneClass
            .Methods.Where(method => method.Parameter is null)
            .Select(m => m.Name)
            .Distinct()
            .ToList();
        // The class's own methods come before inherited ones, so its own "Close" method wins. The
        // one chosen gets no button below.
        var close = methods.Find(method => method.Contains("Close")) ?? $"{name}:SetActive(false)";
        var handlers = methods.Where(method => method != close && HandlerWords.IsMatch(method));
        var titleKey = $"Menu_{name}_Title";

        var rows = Element("ScrollRect", ("height", "auto"), ("maxHeight", "380"), ("gap", "8"));
        // Add skips nulls, so a field that fits neither row leaves no trace.
        rows.Add(sceneClass.Fields.Select(field => ValueRow(field) ?? ListRow(field)));
        var buttons = Element("Grid", ("cellSize", "224,56"), ("align", "center"));
        buttons.Add(handlers.Select(Button));
        var panel = Element(
            "Panel",
            ("name", "Panel_Resize"),
            ("width", "760"),
            ("title", Localization.Has(titleKey) ? titleKey : Words(name)),
            ("close", close)
        );
        panel.Add(new[] { rows, buttons }.Where(part => part.HasElements));
        var root = Element(TagOf(menu), ("name", name), ("style", "popup"));
        root.Add(panel);
        return root + "\n";
    }

    // A fan-out gets the first kind of view that writes into a label.
    static XElement? ValueRow(SceneClassField field)
    {
        // Behaviours count as records too, hence the test that keeps engine objects out.
        var list =
            SceneClass.IsRecord(field.Type) && !field.Type.IsAssignableTo(typeof(EngineObject))
                ? SceneClass
                    .Of(field.Type)
                    .Fields.Select(inner => ListShape.Of(inner.Type))
                    .FirstOrDefault(l => l is not null)
                : null;
        if (list?.Item.IsAssignableTo(typeof(DioramaBehaviour)) != true)
            return null;

        // Shorter names are tried first. If no candidate fits, the default tuple makes view null.
        var (view, labelField) = SceneTables
            .Names(list.Item)
            .OrderBy(className => className.Length)
            .Select(className => SceneClass.Of(SceneTables.Find(className, list.Item)[0]))
            .Select(candidate => (candidate, candidate.Fields.FirstOrDefault(TakesLabel)))
            .FirstOrDefault(found =>
                found.candidate.CanCreate && found.Item2 is not null && !found.candidate.Fields.Any(NeedsMore)
            );
        if (view is null)
            return null;

        var value = Element("Text", ("name", field.Name), ("style", "number"));
        value.Add(Element(TagOf(view.Type), (labelField!.Name, "."), ("bind", field.Name)));
        var row = Element("Row");
        row.Add(Element("Text", ("text", Words(field.Name)), ("width", "*")), value);
        return row;

        static bool NeedsMore(SceneClassField inner) => inner.Type == typeof(CanvasGroup);

        // Accepts only types from Label down to PanelLabel; a field typed as a base of Label is
        // refused.
        static bool TakesLabel(SceneClassField inner) =>
            inner.Type.IsAssignableTo(typeof(Label)) && inner.Type.IsAssignableFrom(typeof(PanelLabel));
    }

    // A group view is a behaviour that makes its children from a template.
    static XElement? ListRow(SceneClassField field) =>
        field.Type.IsAssignableTo(typeof(DioramaBehaviour))
        && SceneClass.Of(field.Type) is { CanCreate: true, Type.IsGenericType: false } view
        && view.Fields.Any(inner => inner.Type == typeof(Template))
            ? Element(TagOf(field.Type), ("name", field.Name), ("layout", "Column"), ("bind", field.Name))
            : null;

    static XElement Button(string method)
    {
        // "OnBuyClicked" becomes "Buy", but click keeps the full method name.
        var subject = HandlerWords.Replace(method, "");
        return Element("Button", ("name", $"{subject}_Button"), ("text", Words(subject)), ("click", method));
    }

    static string TagOf(Type type) =>
        SceneTables.Find(type.Name, typeof(DioramaBehaviour)).Count > 1 ? type.FullName! : type.Name;

    /// <summary>
    /// "OnClick" leaves an empty subject, which name[0] would throw on.
    /// </summary>
    static string Words(string name) =>
        name.Length == 0 ? name : char.ToUpperInvariant(name[0]) + WordGap.Replace(name[1..], " ");

    static XElement Element(string tag, params (string Name, string Value)[] attributes) =>
        new(tag, attributes.Select(attribute => new XAttribute(attribute.Name, attribute.Value)));
}
