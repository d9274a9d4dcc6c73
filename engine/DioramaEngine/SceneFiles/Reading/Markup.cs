using System.Xml;
using System.Xml.Linq;

namespace DioramaEngine;

readonly record struct SourcePlace(string File, int Line, int Column)
{
    public override string ToString() => $"content/{File}({Line},{Column})";
}

/// <summary>Where paths start: the root of the file, or the styled object for what a style says.</summary>
sealed class PathScope
{
    public ObjectPlan? Root { get; set; }
}

sealed record MarkupAttribute(string Name, string Value, SourcePlace Place, PathScope? Scope = null)
{
    public bool Is(string name) => Name.Equals(name, StringComparison.OrdinalIgnoreCase);
}

/// <summary>An XML element that remembers where each of its parts was written, however often it is merged.</summary>
sealed class Markup(string tag, SourcePlace place)
{
    public string Tag { get; set; } = tag;
    public SourcePlace Place { get; set; } = place;
    public List<MarkupAttribute> Attributes { get; } = [];
    public List<Markup> Children { get; } = [];

    /// <summary>The text between the tags, if there is nothing else.</summary>
    public MarkupAttribute? Text { get; set; }

    /// <summary>The scopes whose root it is.</summary>
    public List<PathScope> Opens { get; } = [];

    /// <summary>Whether the element's name comes from a style, and so doesn't count in control ids.</summary>
    public bool IsHolder { get; set; }
    public bool IsField => !char.IsUpper(Tag[0]);

    public string? this[string name] => Find(name)?.Value;

    /// <summary>Null if the text is not well-formed.</summary>
    public static Markup? Parse(string xml, string file, Mistakes mistakes)
    {
        try
        {
            return From(XDocument.Parse(xml, LoadOptions.SetLineInfo).Root!, file);
        }
        catch (XmlException exception)
        {
            var message = exception.Message.Replace(
                $" Line {exception.LineNumber}, position {exception.LinePosition}.",
                ""
            );
            mistakes.Add(new(file, exception.LineNumber, exception.LinePosition), message);
            return null;
        }
    }

    public MarkupAttribute? Find(string name) => Attributes.Find(attribute => attribute.Is(name));

    public MarkupAttribute? Take(string name)
    {
        var found = Find(name);
        Attributes.Remove(found!);
        return found;
    }

    /// <summary>Attributes act in their order, so one that overrides goes to the end.</summary>
    public void Set(MarkupAttribute attribute)
    {
        Take(attribute.Name);
        Attributes.Add(attribute);
    }

    /// <summary>A deep copy in which whatever has no scope yet has this one.</summary>
    public Markup Copy(PathScope? scope)
    {
        var copy = new Markup(Tag, Place) { IsHolder = IsHolder, Text = Text is null ? null : Scoped(Text) };
        copy.Attributes.AddRange(Attributes.Select(Scoped));
        copy.Children.AddRange(Children.Select(child => child.Copy(scope)));
        copy.Opens.AddRange(Opens);
        return copy;

        MarkupAttribute Scoped(MarkupAttribute attribute) => attribute with { Scope = attribute.Scope ?? scope };
    }

    public IEnumerable<Markup> Descendants() => Children.SelectMany(child => child.Descendants().Prepend(child));

    static Markup From(XElement element, string file)
    {
        var markup = new Markup(element.Name.LocalName, PlaceOf(element));
        markup.Attributes.AddRange(
            element.Attributes().Select(given => new MarkupAttribute(given.Name.LocalName, given.Value, PlaceOf(given)))
        );
        markup.Children.AddRange(element.Elements().Select(child => From(child, file)));
        if (!element.HasElements && element.Value.Trim() is { Length: > 0 } text)
            markup.Text = new(markup.Tag, text, markup.Place);
        return markup;

        SourcePlace PlaceOf(IXmlLineInfo info) => new(file, info.LineNumber, info.LinePosition);
    }
}
