/*
 * Turns a parsed markup tree into one where uses, styles and parameters are resolved. ExpandFile
 * copies the root, fills in defaults and walks it with Expand, which replaces a Use by the file it
 * names and lays an element of a known class over its style. Both ways end in Apply, which fills
 * the piece's parameters first and then merges the element over it. Merge finds the place for new
 * children by the Children marks, so Expand drops these only afterwards. An element that can't be
 * expanded becomes null and is left out by its parent.
 */
using System.Text.RegularExpressions;

namespace DioramaEngine;

/// <summary>Puts used files and styles in place. Both are pieces of XML that the element which names them overrides.</summary>
sealed partial class Expander(SceneLibrary library, Theme theme, Mistakes mistakes)
{
    /// <summary>
    /// Expand adds one for a child as well as for a use, so plain nesting deeper than 48 is refused
    /// too.
    /// </summary>
    const int DeepestNesting = 48;
    const string ChildrenMark = "Children";

    /// <summary>The files that were put in place.</summary>
    public HashSet<string> UsedFiles { get; } = [];

    /// <summary>
    /// For "{size=10}" the groups are "size" and "10". For "{size}" the second group doesn't
    /// succeed, while for "{size=}" it succeeds with length 0; Declared and Fill rely on that
    /// difference.
    /// </summary>
    [GeneratedRegex(@"\{([A-Za-z]\w*)(?:=([^}]*))?\}")]
    private static partial Regex Parameter { get; }

    public Markup? ExpandFile(Markup root)
    {
        var scope = new PathScope();
        root = root.Copy(scope);
        root.Opens.Add(scope);
        // Without arguments, children with an "if" are removed, and attributes whose declared
        // parameters lack a default are dropped.
        FillParameters(root, Declared(root, defaultsOnly: true), given: null);
        return Expand(root, depth: 0);
    }

    Markup? Expand(Markup element, int depth)
    {
        if (depth > DeepestNesting)
        {
            mistakes.Add(element.Place, "files or styles use each other without end");
            return null;
        }
        // The result is expanded again, because the root of the used file may itself be a Use or
        // need a style.
        if (element.Tag == "Use")
            return Use(element) is { } used ? Expand(used, depth + 1) : null;

        // Styling comes before the children are expanded, so that parts the style brings get their
        // own styles and uses resolved.
        if (!element.IsField && ClassOf(element) is { } type)
            element = Style(element, type);
        var children = element.Children.Where(child => child.Tag != ChildrenMark).ToList();
        element.Children.Clear();
        element.Children.AddRange(children.Select(child => Expand(child, depth + 1)).OfType<Markup>());
        return element;
    }

    static Type? ClassOf(Markup element) =>
        element.Tag == ObjectPlan.PlainTag
            ? typeof(SceneObject)
            : SceneTables.Find(element.Tag, typeof(DioramaBehaviour)).FirstOrDefault();

    Markup? Use(Markup element)
    {
        if (element.Take("file") is not { } file)
        {
            mistakes.Add(element.Place, "Use needs a 'file'");
            return null;
        }
        var path = SceneLibrary.Normalize(file.Value);
        // Recorded before the file is read, so that SceneLibrary.Reload can match this template
        // even by a file that was missing.
        UsedFiles.Add(path);
        if (library.ReadText(path) is not { } xml)
        {
            mistakes.Add(file.Place, $"no file '{path}'.{Mistakes.Suggest(path, library.Files())}");
            return null;
        }
        if (Markup.Parse(xml, path, mistakes) is not { } parsed)
            return null;

        var scope = new PathScope();
        var used = parsed.Copy(scope);
        used.Opens.Add(scope);
        if (used["name"] is null)
            used.Attributes.Add(new("name", Path.GetFileNameWithoutExtension(path), used.Place));
        // Merge hands the element's tag to the piece, so without this the result would still be a
        // Use.
        element.Tag = used.Tag;
        return Apply(used, element, Declared(used, defaultsOnly: true));
    }

    Markup Style(Markup element, Type type)
    {
        var layers = theme.StylesFor(type, element.Take("style"), mistakes);
        if (layers.Count == 0)
            return element;

        var scope = new PathScope();
        var style = new Markup(element.Tag, element.Place);
        // Later layers override earlier ones. Each is copied, because Merge moves the children of
        // a layer into the style, where they are changed further.
        foreach (var layer in layers)
            Merge(style, layer.Copy(scope), fillsMark: false);
        style.Opens.Add(scope);
        return Apply(style, element, Declared(style, defaultsOnly: false));
    }

    // What the element says is no part of the piece: braces in it stay as they are.
    static Markup Apply(Markup piece, Markup element, HashSet<string> parameters)
    {
        var given = new Markup(element.Tag, element.Place);
        foreach (var name in parameters)
        {
            // A plain attribute on the piece's root that is named like a parameter serves as its
            // argument unless the element gives one. It is taken off both, so an argument doesn't
            // end up as an attribute of the result.
            var preset = piece[name] is { } value && !Parameter.IsMatch(value) ? piece.Take(name) : null;
            if ((element.Take(name) ?? preset) is { } argument)
                given.Attributes.Add(argument);
        }
        FillParameters(piece, parameters, given, element);
        Merge(piece, element, fillsMark: true);
        return piece;
    }

    // In a file only braces with a default declare a parameter, so that texts like "{name}" stay texts.
    static HashSet<string> Declared(Markup piece, bool defaultsOnly)
    {
        var attributes = piece.Descendants().Append(piece).SelectMany(part => part.Attributes).ToList();
        return new(
            attributes
                .SelectMany(attribute => Parameter.Matches(attribute.Value))
                .Where(match => !defaultsOnly || match.Groups[2].Success)
                .Select(match => match.Groups[1].Value)
                .Concat(attributes.Where(attribute => attribute.Is("if")).Select(attribute => attribute.Value)),
            StringComparer.OrdinalIgnoreCase
        );
    }

    static void FillParameters(Markup piece, HashSet<string> parameters, Markup? given, Markup? user = null)
    {
        // An "if" looks at arguments and presets, not at defaults in braces: with if="icon" and no
        // icon given, the part goes even if "{icon=star}" stands elsewhere. It stays if the user
        // has a direct child of the same name, which Merge will then lay over it.
        piece.Children.RemoveAll(part =>
            part.Take("if") is { } condition && given?[condition.Value] is null or "false" && !IsOverridden(part)
        );
        foreach (var part in piece.Children)
            FillParameters(part, parameters, given, user);

        var attributes = piece.Attributes.Select(Fill).OfType<MarkupAttribute>().ToList();
        piece.Attributes.Clear();
        piece.Attributes.AddRange(attributes);

        bool IsOverridden(Markup part) =>
            part["name"] is { } name && user?.Children.Exists(own => own["name"] == name) == true;

        // A mistake in the result, and a path in it, belong to the element that gave the value.
        MarkupAttribute? Fill(MarkupAttribute attribute)
        {
            // With count="3" given, "{count} of {max=10}" becomes "3 of 10" and takes the place
            // and scope of the count argument. If several arguments are used, the last one counts.
            var (source, isComplete) = (attribute, true);
            var value = Parameter.Replace(attribute.Value, match =>
            {
                if (!parameters.Contains(match.Groups[1].Value))
                    return match.Value;
                if (given?.Find(match.Groups[1].Value) is { } argument)
                    return (source = argument).Value;
                // One parameter with neither an argument nor a default text drops the whole
                // attribute.
                isComplete &= match.Groups[2].Length > 0;
                return match.Groups[2].Value;
            });
            return isComplete ? source with { Name = attribute.Name, Value = value } : null;
        }
    }

    /// <summary>A child with the name of a part, or a nameless one with a nameless behaviour's class, adds to that part.</summary>
    static void Merge(Markup piece, Markup over, bool fillsMark)
    {
        if (over.Tag is not ("Style" or ObjectPlan.PlainTag))
            (piece.Tag, piece.Place) = (over.Tag, over.Place);
        piece.Opens.AddRange(over.Opens);
        piece.IsHolder |= over.IsHolder;
        over.Attributes.ForEach(piece.Set);

        // Taken before anything is inserted, and a matched part is removed, so two children of the
        // same element never merge into each other or into the same part.
        var parts = piece.Descendants().ToList();
        var holder = fillsMark ? parts.Find(part => part.Children.Exists(IsMark)) : null;
        holder?.IsHolder = true;
        foreach (var child in over.Children)
        {
            if (parts.Find(part => Matches(part, child)) is { } part)
            {
                parts.Remove(part);
                Merge(part, child, fillsMark);
                continue;
            }
            var siblings = (child.IsField ? piece : holder ?? piece).Children;
            // Inserting before the mark keeps the order: A and B put into Title, Children, Footer
            // give Title, A, B, Children, Footer.
            var mark = fillsMark ? siblings.FindLastIndex(IsMark) : -1;
            siblings.Insert(mark < 0 ? siblings.Count : mark, child);
        }

        // A name is looked for at any depth, but a nameless child matches only among the direct
        // children.
        bool Matches(Markup part, Markup child) =>
            child["name"] is { } name
                ? part["name"] == name
                : part.Tag == child.Tag
                    && part["name"] is null
                    && piece.Children.Contains(part)
                    && (child.IsField || (IsAttached(part) && IsAttached(child)));
    }

    static bool IsMark(Markup element) => element.Tag == ChildrenMark;

    static bool IsAttached(Markup element) =>
        element["attach"] == "true"
        || ClassOf(element)?.IsAssignableTo(typeof(InterfaceElement)) == true
            && !ObjectPlan.IsMadeFor(element, ClassOf(element)!);
}
