/*
 * Compiles the text and child elements that set fields into Updaters, which work out a value for
 * one instance, and wraps them with Filling into Fillers, which write it to its owner. Attributes
 * go through Assign to FromText; child elements go through Member to FromElement or ClassValue,
 * and these call one another for nested lists and records. A null Updater means there is nothing
 * to fill, so callers add no filler and the field keeps its value. Asset names are only collected
 * in assets here and resolved when an instance is filled.
 */
namespace DioramaEngine;

// Fields: plain values, assets, records and lists.
sealed partial class Compiler
{
    /// <summary>Gives a field's new value from its old one, which a record or a list may keep and fill.</summary>
    delegate object? Updater(object? old, Instance instance);

    /// <summary>
    /// Interfaces count too, so text for an interface field is read as a path to an object whose
    /// behaviour implements it.
    /// </summary>
    static bool IsSceneThing(Type type) =>
        type == typeof(SceneObject) || type.IsAssignableTo(typeof(SceneElement)) || type.IsInterface;

    static bool IsRecord(Type type) => SceneClass.IsRecord(type) && !IsSceneThing(type);

    /// <summary>The list in a record. Scene files fill that list as if it stood in place of the record.</summary>
    static SceneClassField? FanOutList(Type type) =>
        IsRecord(type) && !type.IsAssignableTo(typeof(DataAsset))
            ? SceneClass.Of(type).Fields.FirstOrDefault(field => ListShape.Of(field.Type) is { Key: null })
            : null;

    /// <summary>
    /// The only place where a compiled value reaches its field, whether that belongs to a
    /// behaviour, a record or an asset.
    /// </summary>
    static Filler Filling(SceneClassField field, Updater update)
    {
        // Getters may do work, such as a layout, so only what is filled in place is read.
        var isFilledInPlace =
            IsRecord(field.Type)
            || field.Type.IsAssignableTo(typeof(IBindableEvent))
            || ListShape.Of(field.Type) is not null;
        return (owner, instance) =>
        {
            var old = isFilledInPlace ? field.Get(owner) : null;
            // Null leaves the field as it is. The same object again needs no write, which lets a
            // list or record without a setter be filled in place; a struct was changed in its
            // boxed copy, so it has to be written back.
            if (update(old, instance) is { } value && (value != old || value is ValueType) && field.CanSet)
                field.Set(owner, value);
        };
    }

    /// <summary>
    /// Fills the record that is already there, so values the markup doesn't mention survive; a new
    /// one is created only where the field was null. Fillers run in list order, so a later one
    /// overrides an earlier one on the same field.
    /// </summary>
    static Updater Keeping(Type type, List<Filler> fillers)
    {
        var sceneClass = SceneClass.Of(type);
        return (old, instance) =>
        {
            var record = old ?? sceneClass.Create();
            foreach (var fill in fillers)
                fill(record, instance);
            return record;
        };
    }

    SceneClassField? FindField(SceneClass sceneClass, string name, SourcePlace place)
    {
        if (sceneClass.FindField(name) is { } found)
            return found;
        var names = sceneClass.Fields.Select(field => field.Name);
        mistakes.Add(place, $"{sceneClass.Name} has no field '{name}'.{Mistakes.Offer(name, "Fields", names)}");
        return null;
    }

    /// <summary>
    /// Turns the three exceptions a bad text may raise into a noted mistake and null. Other
    /// exceptions pass through.
    /// </summary>
    object? Parse(MarkupAttribute attribute, Func<string, object?> parse)
    {
        try
        {
            return parse(attribute.Value);
        }
        catch (Exception exception) when (exception is FormatException or ArgumentException or OverflowException)
        {
            mistakes.Add(attribute.Place, $"{attribute.Name}: {exception.Message}");
            return null;
        }
    }

    void Assign(MarkupAttribute attribute, SceneClass sceneClass, ObjectPlan? around, List<Filler> fillers)
    {
        // Splits at the first dot only and leaves the rest to the recursive call: "a.b.c" becomes
        // a and "b.c", then b and "c".
        var steps = attribute.Name.Split('.', 2);
        if (FindField(sceneClass, steps[0], attribute.Place) is not { } field)
            return;
        // The text of a label is also noted as a Localization key, besides being assigned below
        // like other text.
        if (field.Name == "text" && sceneClass.Is<Label>())
            assets.Add(new(typeof(Localization), attribute.Value, attribute.Place));

        Updater? update;
        if (steps is [_, var inner])
        {
            List<Filler> innerFillers = [];
            Assign(attribute with { Name = inner }, SceneClass.Of(field.Type), around, innerFillers);
            update = Keeping(field.Type, innerFillers);
        }
        else
        {
            update = FromText(attribute, field.Type, around);
        }
        if (update is not null)
            fillers.Add(Filling(field, update));
    }

    /// <summary>
    /// The order of the cases matters: a type with a parser is never treated as a list or record,
    /// and scene things are taken out before FanOutList and assets are tried. What is left over is
    /// taken as the name of an asset.
    /// </summary>
    Updater? FromText(MarkupAttribute text, Type type, ObjectPlan? around)
    {
        if (ValueParser.For(type, theme) is { } parse)
        {
            // Parsed once now, even if it is parsed again for each instance, so that a bad text is
            // reported while compiling.
            if (Parse(text, parse) is not { } value)
                return null;
            // Instances must not share what they can change.
            return value is string or ValueType ? (_, _) => value : (_, _) => parse(text.Value);
        }
        if (type.IsAssignableTo(typeof(IBindableEvent)))
            return Event(text, type, around);
        if (ListShape.Of(type) is { Key: null } list)
        {
            // Vectors have commas of their own, so a list of them is split at semicolons even if
            // it holds just one: "1,2" is one Vector2 and "1,2;3,4" are two, while "a, b" is two
            // strings.
            var hasCommas =
                text.Value.Contains(';') || list.Item.Namespace == typeof(System.Numerics.Vector2).Namespace;
            var items = text.Value.Split(
                hasCommas ? ';' : ',',
                StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries
            );
            return ListOf(
                list,
                [.. items.Select(item => (FromText(text with { Value = item }, list.Item, around), NoKey))]
            );
        }
        if (IsSceneThing(type))
            return Reference(text, type, around);
        // The text fills the list inside the record; the record itself is kept or created round
        // it.
        if (FanOutList(type) is { } inner)
            return FromText(text, inner.Type, around) is { } items ? Keeping(type, [Filling(inner, items)]) : null;

        var use = new AssetUse(type, text.Value, text.Place);
        if (use.Name == "")
            return null;
        assets.Add(use);
        return (_, _) => SceneAssets.Resolve(use);
    }

    /// <summary>
    /// A bare null has no type, so the tuples built in FromText's Select couldn't be inferred from
    /// it.
    /// </summary>
    static Updater? NoKey => null;

    static Updater ListOf(ListShape shape, (Updater? Item, Updater? Key)[] items) =>
        (old, instance) =>
        {
            // Starts from an emptied list, so a list written out in full replaces the old items,
            // unlike single children and bindings, which add to them.
            var list = shape.Emptied(old);
            foreach (var (item, key) in items)
            {
                // An item that gives null is dropped, and so is one without a key in a dictionary;
                // the rest keep their order.
                if (item?.Invoke(null, instance) is { } value && (shape.Key is null || key is not null))
                    list = shape.With(list, value, key?.Invoke(null, instance));
            }
            return list;
        };

    /// <summary>A child element of a class: a field by its name, or a value for the first field that takes its class.</summary>
    void Member(Markup child, SceneClass sceneClass, ObjectPlan? around, List<Filler> fillers)
    {
        if (child.IsField)
        {
            if (
                FindField(sceneClass, child.Tag, child.Place) is { } named
                && FromElement(child, named.Type, around) is { } update
            )
                fillers.Add(Filling(named, update));
            return;
        }

        foreach (var field in sceneClass.Fields)
        {
            var list = ListShape.Of(field.Type);
            var type = list?.Item ?? field.Type;
            // A field of type object would take any class, and a dictionary needs a key that a
            // bare child doesn't give, so both are passed over.
            if (type == typeof(object) || list?.Key is not null || SceneTables.Find(child.Tag, type).Count == 0)
                continue;
            // Children that fit the same list field are added one after another. The search ends
            // at the first fitting field even if the value failed, as that mistake is already
            // noted.
            if (ClassValue(child, type, around) is { } make)
                fillers.Add(Filling(field, (old, instance) => list?.With(old, make(instance)) ?? make(instance)));
            return;
        }
        // FindClass notes an unknown class itself, so this message is left for classes that exist
        // but fit no field.
        if (FindClass(child, typeof(object)) is not null)
            mistakes.Add(child.Place, $"{sceneClass.Name} has no field that takes a {child.Tag}");
    }

    Updater? FromElement(Markup element, Type type, ObjectPlan? around)
    {
        // If the record has a field called "value", that attribute belongs to the field and must
        // not be read as text for the whole record.
        var takesValue = IsRecord(type) && SceneClass.Of(type).FindField("value") is not null;
        if ((element.Text ?? (takesValue ? null : element.Find("value"))) is { } text)
            return FromText(text, type, around);
        if (ListShape.Of(type) is { } list)
        {
            HashSet<string> keys = [];
            // The filter fills the set as the loop runs, so the second item with a key is reported
            // and the first is not. Items without a key share the empty one here.
            foreach (var item in element.Children.Where(item => list.Key is not null && !keys.Add(item["key"] ?? "")))
                mistakes.Add(item.Place, $"the key '{item["key"]}' is there twice");
            return ListOf(list, [.. element.Children.Select(item => Item(item, list, around))]);
        }
        if (type == typeof(Template) && element.Children is [var root])
            return InnerTemplate(root);
        // For a record, a lone child is the value itself only if its class fits the wanted type;
        // otherwise it is left to Record as a member.
        if (
            element.Children is [{ IsField: false } only]
            && (!IsRecord(type) || SceneTables.Find(only.Tag, type).Count > 0)
        )
            return ClassValue(only, type, around) is { } make ? (_, instance) => make(instance) : null;
        if (IsRecord(type) && !type.IsAbstract)
            return Record(element, SceneClass.Of(type), around);

        mistakes.Add(element.Place, $"'{element.Tag}' needs one {SceneClass.NameOf(type)}");
        return null;
    }

    (Updater? Item, Updater? Key) Item(Markup item, ListShape list, ObjectPlan? around)
    {
        Updater? key = null;
        // The key is taken off the item, so it isn't read later as one of the item's own fields.
        if (list.Key is not null && item.Take("key") is { } keyText)
            key = FromText(keyText, list.Key, around);
        else if (list.Key is not null)
            mistakes.Add(item.Place, "an item of a dictionary needs a 'key'");

        if (item.IsField)
            return (FromElement(item, list.Item, around), key);
        if (list.Item == typeof(Template))
            return (InnerTemplate(item), key);
        return (ClassValue(item, list.Item, around) is { } make ? (_, instance) => make(instance) : null, key);
    }

    /// <summary>An element with a capital as a value: a new behaviour or object, or a new record.</summary>
    Maker? ClassValue(Markup element, Type wanted, ObjectPlan? around)
    {
        // The class that the tag names decides; the wanted type only does so if the tag names none
        // that fits.
        var isRecord = SceneTables.Find(element.Tag, wanted) is [var found, ..]
            ? IsRecord(found)
            : !IsSceneThing(wanted);
        if (isRecord || around is null)
        {
            if (FindClass(element, wanted) is not { } sceneClass)
                return null;
            var fill = Record(element, sceneClass, around);
            // Passing null as the old value makes Keeping create a new record for each call.
            return instance => fill(null, instance);
        }

        // Any behaviour will do when the object or its transform is wanted, since Pick then
        // ignores the behaviour.
        var isObject = wanted == typeof(SceneObject) || wanted.IsAssignableTo(typeof(Transform));
        return Element(element, around, isObject ? typeof(DioramaBehaviour) : wanted) is var (owner, behaviour)
            ? Pick(owner, behaviour is null ? [] : [behaviour], wanted)
            : null;
    }

    Updater Record(Markup element, SceneClass sceneClass, ObjectPlan? around)
    {
        List<Filler> fillers = [];
        var isAsset = sceneClass.Is<DataAsset>();
        // The asset's own Name is set only if its class has no field "name"; taking the attribute
        // keeps Assign from reporting it as unknown.
        if (isAsset && sceneClass.FindField("name") is null && element.Take("name") is { } name)
            fillers.Add((asset, _) => ((DataAsset)asset).Name = name.Value);
        foreach (var attribute in element.Attributes)
            Assign(attribute, sceneClass, around, fillers);
        foreach (var child in element.Children)
            Member(child, sceneClass, around, fillers);
        // Must be added last, so that OnLoaded sees the attributes and children already filled in.
        if (isAsset)
            fillers.Add((asset, _) => ((DataAsset)asset).OnLoaded());
        return Keeping(sceneClass.Type, fillers);
    }

    Updater? InnerTemplate(Markup root)
    {
        // A compiler of its own gives the template a separate tree, numbered from zero, and its
        // own deferred steps, while mistakes and assets go to the shared lists.
        if (new Compiler(theme, mistakes, assets).CompileTree(root, root.Tag) is not { } plan)
            return null;
        var template = new Template(root.Place.File, new(plan, [], [], [])) { IsInPlace = true };
        return (_, _) => template;
    }
}
