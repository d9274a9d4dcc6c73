/*
 * Reports systems that nobody runs. Find keeps the classes without a parent in the SystemCatalog
 * that count as systems and aren't marked as left out, and Describe makes a problem of each.
 * ListFor guesses the feature that should name it, first from the same file and then from where
 * similar systems are run.
 */
namespace Tessel.Generator;

/// <summary>Finds the systems and features that no list names, and says which list should.</summary>
sealed class UnlistedSystems(SystemCatalog systems)
{
    public static Items<Problem> Find(SystemCatalog systems)
    {
        var lists = new UnlistedSystems(systems);
        return systems
            .All.Where(type => systems.ParentOf(type) is null && lists.IsSystem(type) && !lists.IsLeftOut(type))
            .Select(lists.Describe)
            .ToItems();
    }

    /// <summary>
    /// The lineage is looked up only for a class that has a base and isn't marked as a system
    /// itself.
    /// </summary>
    bool IsSystem(TypeModel type) =>
        IsGenerated(type) || type.IsSystem || type.Base is not null && systems.Declarations.Lineage(type)[0].IsSystem;

    bool IsLeftOut(TypeModel type)
    {
        // CoreContext.DestroyFeature follows from CoreAttribute.
        var context = Names.WithoutSuffix(type.Name.Split('.')[0], "Context");
        return type.Has("Unlisted") || systems.Declarations.Find($"{context}Attribute")?.Has("Unlisted") == true;
    }

    Problem Describe(TypeModel type)
    {
        var list = ListFor(type);
        var remedy = $"Add it to the [Children] of {list?.Name ?? "the feature that it belongs to"}";
        // A generated system has no declaration that could carry [Unlisted], so that way out isn't
        // offered, and the problem is placed at the likely feature if there is one.
        return IsGenerated(type)
            ? new(Rule.Unlisted, list ?? type, $"{type.Name} is in no list, so it never runs. {remedy}.")
            : new(
                Rule.Unlisted,
                type,
                $"{type.Name} is in no list, so it never runs. {remedy}, or say [Unlisted(\"why\")] if that is meant."
            );
    }

    TypeModel? ListFor(TypeModel type)
    {
        // A feature stands in front of its systems in their file.
        var feature = systems
            .Declarations.Own.TakeWhile(other => !ReferenceEquals(other, type))
            .LastOrDefault(other => other.Path == type.Path && other.Has("Children"));
        if (feature is not null && !type.IsFeature)
            return feature;

        // The parents of similar types vote: if A runs three of them and B one, A is suggested.
        // Types without a parent, this one among them, fall into a group whose key is null and are
        // dropped, as are parents without [Children].
        return systems
            .All.Where(other => AreAlike(type, other))
            .GroupBy(systems.ParentOf)
            .Where(alike => alike.Key?.Has("Children") == true)
            .OrderByDescending(alike => alike.Count())
            .FirstOrDefault()
            ?.Key;
    }

    /// <summary>
    /// Generated systems are alike if they take the same parameters. Declared ones are alike if
    /// they lie in the same folder and both or neither are features.
    /// </summary>
    static bool AreAlike(TypeModel a, TypeModel b) =>
        IsGenerated(a)
            ? IsGenerated(b) && a.Parameters.Equals(b.Parameters)
            : Path.GetDirectoryName(a.Path) == Path.GetDirectoryName(b.Path) && a.IsFeature == b.IsFeature;

    static bool IsGenerated(TypeModel type) => type.Path.Length == 0;
}
