using System.Reflection;

namespace DioramaEngine;

/// <summary>Gives a value for one instance of a template.</summary>
delegate object? Maker(Instance instance);

/// <summary>Sets something in a behaviour or record of one instance.</summary>
delegate void Filler(object owner, Instance instance);

/// <summary>What is being made from a template, by the numbers of its plans.</summary>
sealed record Instance(SceneObject[] Objects, DioramaBehaviour[] Behaviours)
{
    public static readonly Instance None = new([], []);
}

sealed class BehaviourPlan(int number, SceneClass sceneClass, ObjectPlan owner)
{
    public int Number => number;
    public SceneClass Class => sceneClass;
    public ObjectPlan Owner => owner;
    public string? ControlId { get; set; }

    /// <summary>Whether the behaviour shares its object and has a "bind" of its own.</summary>
    public bool IsBound { get; set; }
    public List<Filler> Fillers { get; } = [];
}

sealed class ObjectPlan(int number, ObjectPlan? parent, string name, bool isNamed)
{
    public const string PlainTag = "Object";

    static readonly string[] placeWords = ["anchor", "at", "size", "width", "height", "layout"];

    public int Number => number;
    public ObjectPlan? Parent => parent;
    public string Name => name;

    /// <summary>The path in control ids, which leaves out objects without a name.</summary>
    public string IdPath { get; } = parent is null ? name : parent.IdPath + (isNamed ? $".{name}" : "");
    public bool IsNamed => isNamed;
    public bool IsActive { get; set; } = true;
    public bool HasRect { get; set; }
    public List<ObjectPlan> Children { get; } = [];
    public List<BehaviourPlan> Behaviours { get; } = [];

    /// <summary>What fills the object's transform.</summary>
    public List<Filler> Fillers { get; } = [];

    public static bool IsMadeFor(Markup element, Type type) =>
        element["attach"] != "true"
        && (
            element["name"] is not null
            || type.GetCustomAttribute<OwnObjectAttribute>(inherit: true) is not null
            || IsPlaced(element, type)
        );

    public static bool IsPlaced(Markup element, Type? type) =>
        placeWords.Any(word =>
            element[word] is not null && (type is null || SceneClass.Of(type).FindField(word) is null)
        );

    public IEnumerable<ObjectPlan> SelfAndAncestors() => parent?.SelfAndAncestors().Prepend(this) ?? [this];

    public IEnumerable<ObjectPlan> Descendants() => Children.SelectMany(child => child.Descendants().Prepend(child));

    /// <summary>The children, with nameless ones replaced by theirs.</summary>
    public IEnumerable<ObjectPlan> NamedChildren() =>
        Children.SelectMany(child => child.IsNamed ? [child] : child.NamedChildren());
}

/// <summary>The plans of one template. A parent comes before its children.</summary>
sealed class TreePlan
{
    public List<ObjectPlan> Objects { get; } = [];
    public List<BehaviourPlan> Behaviours { get; } = [];

    /// <summary>What ties the parts of the tree together. It runs when all fields are set.</summary>
    public List<Action<Instance>> Bindings { get; } = [];

    /// <summary>Makes the objects with the root inactive, so that nothing wakes before all fields are set.</summary>
    public SceneObject Build(Transform? parent)
    {
        var instance = new Instance(new SceneObject[Objects.Count], new DioramaBehaviour[Behaviours.Count]);
        foreach (var plan in Objects)
        {
            var above = plan.Parent is null ? parent : instance.Objects[plan.Parent.Number].Transform;
            var transform = plan.HasRect || above is RectTransform ? new RectTransform() : null;
            instance.Objects[plan.Number] = new(plan.Name, above, plan.Parent is not null && plan.IsActive, transform)
            {
                Layer = above?.SceneObject.Layer ?? 0,
            };
            Fill(instance.Objects[plan.Number].Transform, plan.Fillers, instance);
        }
        foreach (var plan in Behaviours)
        {
            var behaviour = instance.Behaviours[plan.Number] = (DioramaBehaviour)plan.Class.Create();
            behaviour.ControlId = plan.ControlId;
            instance.Objects[plan.Owner.Number].Add(behaviour);
        }
        foreach (var plan in Behaviours)
            Fill(instance.Behaviours[plan.Number], plan.Fillers, instance);
        foreach (var bind in Bindings)
            bind(instance);
        return instance.Objects[0];
    }

    static void Fill(object owner, List<Filler> fillers, Instance instance)
    {
        foreach (var fill in fillers)
        {
            try
            {
                fill(owner, instance);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, $"Setting a field of {owner}");
            }
        }
    }
}
