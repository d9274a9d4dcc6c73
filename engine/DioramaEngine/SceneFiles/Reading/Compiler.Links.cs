/*
 * Resolves paths, references, bindings and event calls in attribute text against the planned tree,
 * and leaves delegates that find the same targets in an instance by their plan's Number. Reference
 * and Event hand back an Updater at once, whose captured target is filled in later, when the steps
 * in whenComplete run; Bind is itself such a step. Follow walks a path to one ObjectPlan, Pick
 * chooses what to hand over from it, and Adapt adds a behaviour where nothing fits. What can't be
 * resolved is noted in mistakes, and its delegate yields null or is left out.
 */
using System.Reflection;
using System.Text.RegularExpressions;

namespace DioramaEngine;

// What points at other objects of the file: references, bindings and events.
sealed partial class Compiler
{
    /// <summary>
    /// The path may hold neither ':' nor '(', so a colon inside the argument isn't taken for one:
    /// "door:Open(3)" gives door, Open and 3, while "Open(a:b)" gives no path and the argument a:b.
    /// </summary>
    [GeneratedRegex(@"^(?:(?<path>[^:(]*):)?(?<method>\w+)(?:\((?<argument>.*)\))?$")]
    private static partial Regex CallForm { get; }

    delegate void Call(Instance instance, object? eventValue);

    /// <summary>Each step is a child, nameless objects aside, or else the one object of that name further down.</summary>
    ObjectPlan? Follow(string path, MarkupAttribute source, ObjectPlan? around)
    {
        // A leading dot, as in "./lamp" or "../lamp", starts at the object that holds the
        // attribute; other paths start at the root of the scope the text was written in.
        var at = path.StartsWith('.') ? around : source.Scope?.Root;
        foreach (var step in path.Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            // Once a step has led nowhere, the rest are skipped and the check after the loop notes
            // a single mistake.
            if (at is null || step == ".")
                continue;
            if (step == "..")
            {
                // Nameless objects don't count as a level, so ".." may climb several parents at
                // once. Above the topmost named object it gives null.
                at = at.SelfAndAncestors().Skip(1).FirstOrDefault(above => above.IsNamed);
                continue;
            }

            // Near matches win and the first is taken without complaint. Only if there are none
            // are all descendants searched, and there two of the same name are a mistake. A
            // nameless child can match here by its tag, which AddObject gives it as Name.
            var found = at.Children.Concat(at.NamedChildren()).Where(child => child.Name == step).Take(1).ToList();
            if (found.Count == 0)
                found.AddRange(at.Descendants().Where(below => below.Name == step));
            // The object itself comes last, so a path may begin with the name of the very root it
            // starts from.
            if (found.Count == 0 && at.Name == step)
                found.Add(at);
            if (found.Count != 1)
            {
                mistakes.Add(
                    source.Place,
                    found.Count == 0
                        ? $"no object '{path}' in this file."
                            + Mistakes.Offer(step, $"In '{at.Name}'", at.NamedChildren().Select(child => child.Name))
                        : $"'{step}' can mean {string.Join(" or ", found.Take(3).Select(one => one.IdPath))}"
                );
                return null;
            }
            at = found[0];
        }
        if (at is null)
            mistakes.Add(source.Place, $"no object '{path}' in this file");
        return at;
    }

    /// <summary>
    /// The maker keeps only a plan's Number and looks it up in each instance. Null means that no
    /// behaviour fits. The order of the behaviours decides between several that do.
    /// </summary>
    static Maker? Pick(ObjectPlan owner, IEnumerable<BehaviourPlan> behaviours, Type wanted)
    {
        if (wanted == typeof(SceneObject))
            return instance => instance.Objects[owner.Number];
        // Asking for a RectTransform makes the owner a rectangle, so a call has an effect even
        // before its maker is run.
        if (wanted == typeof(RectTransform))
            owner.HasRect = true;
        if (wanted.IsAssignableTo(typeof(Transform)))
            return instance => instance.Objects[owner.Number].Transform;
        return behaviours.FirstOrDefault(plan => plan.Class.Type.IsAssignableTo(wanted)) is { } found
            ? instance => instance.Behaviours[found.Number]
            : null;
    }

    /// <summary>Gives the object the behaviour that the wanted class names for its kind, if it names one.</summary>
    Maker? Adapt(ObjectPlan owner, Type wanted)
    {
        var marks = wanted.GetCustomAttributes<BindsThroughAttribute>().ToList();
        // Climbs from the type of the first behaviour through its base types, so the nearest
        // marked kind wins. The marks are also tried once with kind null, which is where an object
        // without behaviours starts; the null check must therefore stay below the search.
        for (var kind = owner.Behaviours.FirstOrDefault()?.Class.Type; ; kind = kind.BaseType)
        {
            if (marks.Find(mark => mark.On == kind) is { } fitting)
                return Pick(owner, [AddBehaviour(SceneClass.Of(fitting.Adapter), owner)], wanted);
            if (kind is null)
                return null;
        }
    }

    /// <summary>"path", or "path:Class" where the object has several behaviours that would fit.</summary>
    Updater Reference(MarkupAttribute text, Type wanted, ObjectPlan? around)
    {
        // Stays null until the deferred step has run, and for good if the path fails; the Updater
        // then gives null and Filling leaves the field alone.
        Maker? make = null;
        whenComplete.Add(() =>
        {
            var parts = text.Value.Split(':');
            if (Follow(parts[0], text, around) is not { } target)
                return;
            make = Pick(target, target.Behaviours.Where(b => parts.Length == 1 || b.Class.Name == parts[1]), wanted);
            // An adapter is only added when no class was asked for by name. Adding it changes the
            // target, so Pick has to be tried first.
            make ??= parts.Length == 1 ? Adapt(target, wanted) : null;
            if (make is null)
            {
                var present = target.Behaviours.Select(plan => plan.Class.Name).DefaultIfEmpty("nothing");
                var missing = parts.ElementAtOrDefault(1) ?? SceneClass.NameOf(wanted);
                mistakes.Add(text.Place, $"'{parts[0]}' has no {missing}. It has: {string.Join(", ", present)}");
            }
        });
        return (_, instance) => make?.Invoke(instance);
    }

    /// <summary>Hands the element to a field of the nearest behaviour around it that has one of that name.</summary>
    void Bind(MarkupAttribute binding, ObjectPlan owner, BehaviourPlan? behaviour)
    {
        // Nearest first: the other behaviours of the owner itself, then those of each ancestor
        // outwards.
        var around = owner.SelfAndAncestors().SelectMany(plan => plan.Behaviours).Where(b => b != behaviour).ToList();
        foreach (var name in binding.Value.Split(',', StringSplitOptions.TrimEntries))
        {
            var named = around
                .Select(plan => (Taker: plan, Path: FieldPath(plan.Class, name)))
                .Where(found => found.Path.Count > 0)
                .ToList();
            // TryBind registers the binding when it succeeds, and Exists stops there, so a name is
            // bound once. A nearer field of an unfitting type is passed over for one further out.
            if (named.Exists(found => TryBind(found.Taker, found.Path)))
                continue;

            var fields = around.SelectMany(plan => plan.Class.Fields).Select(field => field.Name);
            mistakes.Add(
                binding.Place,
                named is [var first, ..]
                    ? $"{first.Taker.Class.Name}.{name} is a {SceneClass.NameOf(first.Path[^1].Type)}"
                        + $" and can't take a {behaviour?.Class.Name ?? ObjectPlan.PlainTag}"
                    : $"nothing around it has a field '{name}'.{Mistakes.Suggest(name, fields)}"
            );
        }

        bool TryBind(BehaviourPlan taker, List<SceneClassField> path)
        {
            // A record that wraps a list is entered one step further, so that the element becomes
            // an item of that list.
            if (FanOutList(path[^1].Type) is { } inner)
                path = [.. path, inner];
            var list = ListShape.Of(path[^1].Type);
            var wanted = list?.Item ?? path[^1].Type;

            // A behaviour with a "bind" of its own is meant for that field alone.
            var candidates = owner
                .Behaviours.Where(plan => plan != taker && (plan == behaviour || !plan.IsBound))
                .OrderBy(plan => plan != behaviour);
            // The behaviour that carries the "bind" sorts first among the candidates, as false
            // comes before true; the others only serve if it doesn't fit.
            if ((Pick(owner, candidates, wanted) ?? Adapt(owner, wanted)) is not { } make)
                return false;

            // With adds to the old list rather than replacing it, so several elements can bind to
            // one list field.
            var fill = Filling(path[^1], (old, instance) => list?.With(old, make(instance)) ?? make(instance));
            // Wraps from the inside out. For "a.b.c" the filler of c is put into one for b and
            // that into one for a, so missing records on the way are created and changed structs
            // are written back.
            foreach (var record in path.SkipLast(1).Reverse())
                fill = Filling(record, Keeping(record.Type, [fill]));
            tree.Bindings.Add(instance => fill(instance.Behaviours[taker.Number], instance));
            return true;
        }
    }

    /// <summary>The fields that a name with dots leads through; none if one of them is missing.</summary>
    static List<SceneClassField> FieldPath(SceneClass start, string name)
    {
        List<SceneClassField> path = [];
        foreach (var step in name.Split('.'))
        {
            // The first step is looked up in the start class, each later one in the type of the
            // field before it: for "a.b", b is a field of a's type.
            if ((path is [.., var last] ? SceneClass.Of(last.Type) : start).FindField(step) is not { } field)
                return [];
            path.Add(field);
        }
        return path;
    }

    Updater Event(MarkupAttribute text, Type type, ObjectPlan? around)
    {
        // The type of the value the event passes on, or null if its Invoke takes none.
        var valueType = type.GetMethod(nameof(SceneEvent.Invoke))!.GetParameters().FirstOrDefault()?.ParameterType;
        List<Call> calls = [];
        // "Open;Say('hi')" becomes two calls. One that can't be resolved is dropped by OfType and
        // the others still work.
        whenComplete.Add(() =>
            calls.AddRange(
                text.Value.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
                    .Select(one => FindCall(text with { Value = one }, valueType, around))
                    .OfType<Call>()
            )
        );
        // The calls are read when an instance is filled, so the deferred step above must have run
        // by then. An event the field already holds is kept and bound to.
        return (old, instance) =>
        {
            var sceneEvent = (IBindableEvent)(old ?? Activator.CreateInstance(type)!);
            foreach (var call in calls)
                sceneEvent.Bind(value => call(instance, value));
            return sceneEvent;
        };
    }

    Call? FindCall(MarkupAttribute text, Type? valueType, ObjectPlan? around)
    {
        // Without an object around there is nothing to search, so a well-formed call is refused
        // here as well.
        if (CallForm.Match(text.Value) is not { Success: true, Groups: var parts } || around is null)
        {
            mistakes.Add(text.Place, $"'{text.Value}' is not Method, Method(value) or path:Method");
            return null;
        }

        var name = parts["method"].Value;
        // Empty brackets count as no constant, so "Open()" means the same as "Open". Quotes round
        // the argument are stripped.
        var constant = parts["argument"].Length > 0 ? text with { Value = parts["argument"].Value.Trim('\'') } : null;
        // Without a path the scope's root is asked first, then the holder of the text and its
        // ancestors outwards.
        ObjectPlan[] targets = [text.Scope?.Root ?? around, .. around.SelfAndAncestors()];
        if (parts["path"].Success)
        {
            if (Follow(parts["path"].Value, text, around) is not { } target)
                return null;
            targets = [target];
        }

        var methods = targets
            .SelectMany(target => target.Behaviours)
            .SelectMany(plan => plan.Class.Methods.Select(method => (Plan: plan, Method: method)))
            .ToList();
        var named = methods.Where(found => found.Method.Name == name).ToList();
        // SetActive belongs to the object, not to a behaviour, so it is only tried when no target
        // has a method of that name, and only if a constant or a bool from the event can supply
        // the state.
        if (
            named.Count == 0
            && name == nameof(SceneObject.SetActive)
            && (constant is not null || valueType == typeof(bool))
        )
        {
            var active = constant is null ? null : FromText(constant, typeof(bool), around);
            return (instance, value) =>
                instance.Objects[targets[0].Number].SetActive((active?.Invoke(null, instance) ?? value) is true);
        }

        // Methods with a parameter come first, so of two overloads the one that can use the value
        // wins over the one that would drop it.
        foreach (var (plan, method) in named.OrderBy(found => found.Method.Parameter is null))
        {
            if (constant is not null && method.Parameter is not null)
                return FromText(constant, method.Parameter, around) is { } argument
                    ? (instance, _) => method.Call(instance.Behaviours[plan.Number], argument(null, instance))
                    : null;
            // For an event without a value valueType is null, and IsAssignableFrom(null) is false,
            // so only a method without a parameter passes.
            if (constant is null && (method.Parameter is null || method.Parameter.IsAssignableFrom(valueType)))
                return (instance, value) => method.Call(instance.Behaviours[plan.Number], value);
        }

        var owner = targets[0].Behaviours.FirstOrDefault()?.Class.Name ?? $"'{targets[0].Name}'";
        mistakes.Add(
            text.Place,
            named is [var (_, unfit), ..]
                ? $"{name} takes {(unfit.Parameter is { } wanted ? $"one {SceneClass.NameOf(wanted)}" : "no value")}"
                : $"{owner} has no public method '{name}'."
                    + Mistakes.Offer(name, "Methods", methods.Select(found => found.Method.Name))
        );
        return null;
    }
}
