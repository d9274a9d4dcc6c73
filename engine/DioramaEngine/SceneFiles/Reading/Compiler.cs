/*
 * Walks expanded markup and builds a TreePlan of numbered objects and behaviours, each with the
 * fillers that will set its fields. CompileTree starts Element at the root; Element plans the
 * object and behaviour, adds companions, handles the children through Child, and then shares out
 * the attributes. Rectangles are spread and the deferred steps run only after the walk, when the
 * tree is known. The tree and whenComplete belong to one compilation, so each tree needs a
 * Compiler of its own, while mistakes and assets may be shared.
 */
using System.Reflection;

namespace DioramaEngine;

/// <summary>A name that can only be looked up with a host: an asset or a text key.</summary>
sealed record AssetUse(Type Type, string Name, SourcePlace Place);

/// <summary>Turns expanded markup into plans. What is wrong is noted and left out; the rest is still made.</summary>
sealed partial class Compiler(Theme theme, Mistakes mistakes, List<AssetUse> assets)
{
    /// <summary>
    /// These and companionWords only feed the offers in KnownWords. The words are read by their
    /// literal names elsewhere, so a new one has to be added in both places.
    /// </summary>
    static readonly string[] objectWords = ["name", "active", "tag", "layer", "style", "bind", "attach", "id"];
    static readonly string[] companionWords = ["layout", "clip", "alpha"];
    /// <summary>
    /// What a layout takes besides its kind; AddCompanions removes the theme's values for these
    /// when the layout is "none".
    /// </summary>
    static readonly string[] layoutWords = ["gap", "padding", "align", "stretch"];

    readonly TreePlan tree = new();

    // Paths may point ahead, so they are followed when all objects are known.
    readonly List<Action> whenComplete = [];

    /// <summary>Null if the root is no class.</summary>
    public TreePlan? CompileTree(Markup root, string defaultName)
    {
        // Added as an attribute, so that AddObject treats the root as named and paths can reach
        // it.
        if (root["name"] is null)
            root.Attributes.Add(new("name", defaultName, root.Place));
        Element(root, parent: null, typeof(DioramaBehaviour));
        if (tree.Objects.Count == 0)
            return null;

        SpreadRects();
        // Steps run in the order they were added, so elements are bound in document order.
        whenComplete.ForEach(finish => finish());
        return tree;
    }

    /// <summary>
    /// With no object around, ClassValue makes a record whatever the wanted type, and no object is
    /// planned.
    /// </summary>
    public Maker? CompileAsset(Markup root, Type wanted)
    {
        var maker = ClassValue(root, wanted, around: null);
        whenComplete.ForEach(finish => finish());
        return maker;
    }

    /// <summary>
    /// Notes exactly one mistake whenever it returns null, so callers need not report again.
    /// </summary>
    SceneClass? FindClass(Markup element, Type wanted)
    {
        var found = SceneTables.Find(element.Tag, wanted);
        // Two classes of one assembly are ambiguous. If the second comes from another assembly,
        // the first one found wins silently.
        if (found is [var first, var second, ..] && first.Assembly == second.Assembly)
            mistakes.Add(element.Place, $"'{element.Tag}' can mean {first.FullName} or {second.FullName}");
        else if (found.Count > 0 && SceneClass.Of(found[0]) is { CanCreate: true } sceneClass)
            return sceneClass;
        else if (found.Count > 0)
            mistakes.Add(element.Place, $"{element.Tag} has no constructor without arguments");
        else if (SceneTables.Find(element.Tag, typeof(object)).Count > 0)
            mistakes.Add(element.Place, $"{element.Tag} is no {SceneClass.NameOf(wanted)}");
        else
            mistakes.Add(
                element.Place,
                $"no class '{element.Tag}'.{Mistakes.Suggest(element.Tag, SceneTables.Names(wanted).Append(ObjectPlan.PlainTag))}"
            );
        return null;
    }

    /// <summary>Plans the element's object, if it makes one, and its behaviour, if it has one.</summary>
    (ObjectPlan Object, BehaviourPlan? Behaviour)? Element(Markup element, ObjectPlan? parent, Type wanted)
    {
        var sceneClass = element.Tag == ObjectPlan.PlainTag ? null : FindClass(element, wanted);
        // An unknown tag at the root ends the compilation; further down it becomes a plain object
        // that keeps only its name.
        if (sceneClass is null && element.Tag != ObjectPlan.PlainTag)
        {
            // Its children are read all the same, so that one run shows every mistake and the rest is seen.
            if (parent is null)
                return null;
            element.Attributes.RemoveAll(attribute => !attribute.Is("name"));
            element.Children.RemoveAll(child => child.IsField);
        }

        // Otherwise the behaviour joins the parent's object instead of getting one of its own.
        var isOwn = parent is null || sceneClass is null || ObjectPlan.IsMadeFor(element, sceneClass.Type);
        var owner = isOwn ? AddObject(element, parent) : parent!;
        // Paths in these scopes that don't begin with a dot start at this object, and Follow reads
        // Root only in the deferred steps.
        element.Opens.ForEach(scope => scope.Root = owner);
        // Must come before AddCompanions, which takes "layout" away, and before the attributes,
        // which go to a RectTransform or a Transform depending on this flag.
        owner.HasRect |= NeedsRect(element, sceneClass);
        // Taken off so that Attribute doesn't look for fields of these names.
        element.Take("name");
        element.Take("attach");

        var behaviour = sceneClass is null ? null : AddBehaviour(sceneClass, owner);
        // Replaces the ControlId that AddBehaviour may have derived, unless the class has an "id"
        // field of its own.
        if (behaviour is not null && sceneClass!.FindField("id") is null && element.Take("id") is { } id)
            behaviour.ControlId = id.Value;
        var takers = new List<BehaviourPlan>(behaviour is null ? [] : [behaviour]);
        // Marks where the companions and the behaviours attached by children begin, so that they
        // can join the takers below.
        var behavioursBefore = owner.Behaviours.Count;
        AddCompanions(element, owner, sceneClass);
        if (element.Take("bind") is { } binding)
        {
            // A behaviour that shares its parent's object is reserved for this binding, while one
            // with its own object stays open to others.
            behaviour?.IsBound = !isOwn;
            whenComplete.Add(() => Bind(binding, owner, behaviour));
        }

        // What the children attach can take attributes too: the picture of a button's style takes its colour.
        var ownFillers = new List<Filler>();
        foreach (var child in element.Children)
            Child(child, owner, sceneClass, ownFillers);
        takers.AddRange(owner.Behaviours.Skip(behavioursBefore).Where(other => other.Class.Is<InterfaceElement>()));

        // Anchors go first; the sort is stable, so the other attributes keep their order.
        foreach (
            var attribute in element.Attributes.OrderBy(a => !a.Name.StartsWith("anchor", StringComparison.Ordinal))
        )
            Attribute(attribute, element, owner, takers);
        // Appended after the attributes' fillers, so a child element wins over an attribute that
        // sets the same field.
        behaviour?.Fillers.AddRange(ownFillers);
        return (owner, behaviour);
    }

    void Child(Markup child, ObjectPlan owner, SceneClass? sceneClass, List<Filler> fillers)
    {
        if (sceneClass is not null && (child.IsField || IsData(child)))
            Member(child, sceneClass, owner, fillers);
        else if (child.IsField)
            mistakes.Add(child.Place, $"an Object has no field '{child.Tag}'");
        else
            Element(child, owner, typeof(DioramaBehaviour));

        // Unknown tags are not data, so they go on to Element, which reports them.
        static bool IsData(Markup element) =>
            SceneTables.Find(element.Tag, typeof(object)) is { Count: > 0 } found
            && !found.Exists(type => type.IsAssignableTo(typeof(DioramaBehaviour)));
    }

    ObjectPlan AddObject(Markup element, ObjectPlan? parent)
    {
        var name = element["name"] is { Length: > 0 } given ? given : null;
        // The number is the plan's index in tree.Objects, and parents are added before their
        // children; SpreadRects relies on that order. A nameless object takes its tag as Name but
        // isn't marked as named, and neither is a holder.
        var plan = new ObjectPlan(
            tree.Objects.Count,
            parent,
            name ?? element.Tag,
            name is not null && !element.IsHolder
        );
        tree.Objects.Add(plan);
        parent?.Children.Add(plan);
        return plan;
    }

    BehaviourPlan AddBehaviour(SceneClass sceneClass, ObjectPlan owner)
    {
        var plan = new BehaviourPlan(tree.Behaviours.Count, sceneClass, owner);
        if (sceneClass.Type.GetCustomAttribute<ControlKindAttribute>(inherit: true) is { } control)
            plan.ControlId = $"{owner.IdPath}.{control.Kind}";
        tree.Behaviours.Add(plan);
        owner.Behaviours.Add(plan);
        return plan;
    }

    /// <summary>
    /// An attribute counts only if neither the class nor a plain Transform has a field of that
    /// name, since it would otherwise fit without a rectangle.
    /// </summary>
    static bool NeedsRect(Markup element, SceneClass? sceneClass) =>
        sceneClass?.Is<InterfaceElement>() == true
        || element.Attributes.Exists(attribute =>
            sceneClass?.FindField(attribute.Name) is null
            && SceneClass.Of(typeof(Transform)).FindField(attribute.Name) is null
            && (attribute.Is("layout") || SceneClass.Of(typeof(RectTransform)).FindField(attribute.Name) is not null)
        );

    // All above a rectangle are rectangles up to its canvas; those below it become so when they are made.
    void SpreadRects()
    {
        // Going backwards meets children before parents, so one pass carries the flag up. With
        // root 0, canvas 1, plain object 2 and label 3, it goes from 3 to 2 to 1 and stops,
        // leaving 0 as it was.
        foreach (var plan in tree.Objects.AsEnumerable().Reverse())
        {
            if (plan.HasRect && !plan.Behaviours.Exists(b => b.Class.Is<Canvas>() || b.Class.Is<WorldLabel>()))
                plan.Parent?.HasRect = true;
        }
        // Going forwards meets parents first, so one pass carries the flag down to all levels.
        foreach (var plan in tree.Objects)
            plan.HasRect |= plan.Parent?.HasRect == true;
    }

    /// <summary>The behaviours that one attribute stands for.</summary>
    void AddCompanions(Markup element, ObjectPlan owner, SceneClass? sceneClass)
    {
        // A layout group drops the attribute too: it is taken before the class is checked.
        if (IsFree("layout") && element.Take("layout") is { } layout && sceneClass?.Is<LayoutGroup>() != true)
        {
            // Only values from the theme's file are removed; those written in the scene stay on
            // the element.
            if (layout.Value == "none")
                element.Attributes.RemoveAll(a => a.Place.File == Theme.File && layoutWords.Contains(a.Name));
            else if (FindClass(new(layout.Value, layout.Place), typeof(LayoutGroup)) is { } group)
                AddBehaviour(group, owner);
        }
        if (IsFree("clip") && element.Take("clip") is { Value: not "none" } clip)
        {
            AddBehaviour(SceneClass.Of(typeof(ClipShape)), owner);
            // Put back under the name "shape" for Attribute to hand on, since "clip" itself has
            // been taken off.
            element.Set(clip with { Name = "shape" });
        }
        // Only looked at, not taken, so the value is still there when the attributes are shared
        // out.
        if (IsFree("alpha") && element["alpha"] is not null)
            AddBehaviour(SceneClass.Of(typeof(CanvasGroup)), owner);

        bool IsFree(string word) => sceneClass?.FindField(word) is null;
    }

    void Attribute(MarkupAttribute attribute, Markup element, ObjectPlan owner, List<BehaviourPlan> takers)
    {
        var name = attribute.Name.Split('.')[0];
        // A dotted name is placed by its first step. The order is: a field of the first taker,
        // then "active", then the transform, then the other takers.
        var taker = takers.Find(plan => plan.Class.FindField(name) is not null);
        var transform = SceneClass.Of(owner.HasRect ? typeof(RectTransform) : typeof(Transform));
        var isOwnField = taker is not null && taker == takers[0];

        // A text that can't be parsed gives null, which is not false, so the object stays active
        // and the mistake is noted.
        if (!isOwnField && attribute.Is("active"))
            owner.IsActive = Parse(attribute, ValueParser.For(typeof(bool), theme)!) is not false;
        else if (!isOwnField && transform.FindField(name) is not null)
            Assign(attribute, transform, owner, owner.Fillers);
        else if (taker is not null)
            Assign(attribute, taker.Class, owner, taker.Fillers);
        else
            mistakes.Add(
                attribute.Place,
                $"{takers.FirstOrDefault()?.Class.Name ?? element.Tag} has no field '{attribute.Name}'."
                    + Mistakes.Offer(attribute.Name, "Fields", KnownWords())
            );

        IEnumerable<string> KnownWords() =>
            takers
                .Select(plan => plan.Class)
                .Append(SceneClass.Of(typeof(RectTransform)))
                .SelectMany(known => known.Fields.Select(field => field.Name))
                .Concat([.. objectWords, .. companionWords]);
    }
}
