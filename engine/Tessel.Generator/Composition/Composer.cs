/*
 * Turns a class marked [Compose] into code that builds its tree of systems from one services
 * object. WriteFactories makes a Composer for each such class, since the queue, the method names
 * and the text belong to one factory. Write starts at the root and then empties the queue of
 * features; writing one feature may queue more through Make. Make gives the expression that
 * creates a system, and Construct and Argument fill its constructor from the members of the
 * services class. A child or service that can't be settled is reported, and writing goes on.
 */
namespace Tessel.Generator;

/// <summary>Writes the <c>Create</c> method of one <c>[Compose]</c> class: one method for each feature of its tree.</summary>
sealed class Composer(SystemCatalog systems, TypeModel factory, TypeModel services)
{
    readonly CodeWriter code = new CodeWriter([]).Namespace(factory.Namespace);
    /// <summary>
    /// A type that no member has gives an empty group, so Argument needs no check before it looks
    /// here.
    /// </summary>
    readonly ILookup<string, Member> offered = services
        .Properties.Concat(services.Fields)
        .ToLookup(member => Names.Bare(member.Type));
    /// <summary>
    /// The method name of each feature met so far, by the feature's full name. An entry also means
    /// that the feature has been queued.
    /// </summary>
    readonly Dictionary<string, string> methods = [];
    readonly Queue<TypeModel> unwritten = [];

    public static IEnumerable<Output> WriteFactories(SystemCatalog systems)
    {
        foreach (var factory in systems.Declarations.Own)
        {
            if (factory.Find("Compose") is not { Arguments.Count: 2 } marker)
                continue;

            if (systems.Declarations.Find(marker.Arguments[1], factory.Namespace) is { } services)
                yield return new Composer(systems, factory, services).Write(marker.Arguments[0]);
        }
    }

    Output Write(string rootName)
    {
        using (code.Open($"partial class {factory.Name}"))
        {
            // Make puts the root in the queue if it is a feature, so this has to come before the
            // loop. If the root isn't found, no Create method is written.
            if (FindChild(factory, rootName) is { } root)
                code.Write(
                    $"public static global::{root.FullName} Create(global::{services.FullName} services) => {Make(root)};"
                );
            while (unwritten.Count > 0)
                WriteFeature(unwritten.Dequeue());
        }
        return code.Finish(factory.FullName)!;
    }

    // Children are made in the order in which they run, so their collectors also subscribe in that order.
    void WriteFeature(TypeModel feature)
    {
        using var method = code.Open(
            $"static global::{feature.FullName} {methods[feature.FullName]}(global::{services.FullName} services)"
        );
        code.Write($"var feature = {Construct(feature)};");
        // Make queues only types that have [Children], so the attribute is there. A name that
        // can't be resolved is reported by FindChild and skipped.
        foreach (var name in feature.Find("Children")!.Arguments)
        {
            if (FindChild(feature, name) is { } child)
                code.Write($"feature.Add({Make(child)});");
        }
        foreach (var child in systems.UnlistedMembersOf(feature))
            code.Write($"feature.Add({Make(child)});");
        code.Write("return feature;");
    }

    /// <summary>
    /// Returns an expression, not a statement: a constructor call for a plain system, or a call of
    /// the feature's own method.
    /// </summary>
    string Make(TypeModel system)
    {
        if (!system.Has("Children"))
            return Construct(system);

        if (!methods.TryGetValue(system.FullName, out var method))
        {
            // The name is stored before the method is written, so a later mention of the feature
            // reuses it and doesn't write the method twice.
            methods[system.FullName] = method = $"Create{Names.LastPart(system.Namespace)}{system.Name}";
            unwritten.Enqueue(system);
        }
        return $"{method}(services)";
    }

    /// <summary>
    /// Arguments are written with their names, so leaving out an optional one, for which Argument
    /// returns null, doesn't shift the others.
    /// </summary>
    string Construct(TypeModel system)
    {
        var arguments = system.Parameters.Select(parameter => Argument(system, parameter)).OfType<string>();
        return $"new global::{system.FullName}({string.Join(", ", arguments)})";
    }

    string? Argument(TypeModel system, Parameter parameter)
    {
        var type = Names.Bare(parameter.Type);
        if (type == services.Name)
            return $"{parameter.Name}: services";

        var fitting = offered[type].ToList();
        // A sole member of the type fits whatever it is called. Among several the parameter's name
        // decides, ignoring case: a parameter clock takes the member Clock.
        var member =
            fitting.Count == 1
                ? fitting[0]
                : fitting.Find(candidate => candidate.Name.Equals(parameter.Name, StringComparison.OrdinalIgnoreCase));
        if (member is not null)
            return $"{parameter.Name}: services.{member.Name}";
        // Only an optional parameter that nothing fits is left to its default. If several members
        // fit and none has its name, that is reported even here.
        if (parameter.IsOptional && fitting.Count == 0)
            return null;

        var remedy =
            fitting.Count == 0
                ? $"{services.Name} has no member of that type"
                : $"name it after one of {fitting.Commas(candidate => candidate.Name)}";
        // A generated system has an empty path and so no place in the source to point at; the
        // factory stands in for it.
        code.Report(
            Rule.MissingService,
            system.Path.Length > 0 ? system : factory,
            $"{system.Name} asks for {parameter.Type} {parameter.Name}: {remedy}."
        );
        // Fills the place of the missing service, so that the written call still has an argument
        // for this parameter.
        return $"{parameter.Name}: default!";
    }

    TypeModel? FindChild(TypeModel parent, string name)
    {
        if (systems.FindChild(parent, name, out var named) is { } child)
            return child;

        // One fitting class would have been returned above, so a count other than zero means that
        // at least two fit and none was chosen by the parent's namespace.
        if (named.Count == 0)
            code.Report(
                Rule.MissingChild,
                parent,
                $"{parent.Name} lists {name}, but no class that can be made here has that name."
            );
        else
            code.Report(
                Rule.UnclearName,
                parent,
                $"{parent.Name} lists {name}, which may be {named.Commas(type => type.FullName)}."
            );
        return null;
    }
}
