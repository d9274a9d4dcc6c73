namespace Tessel.Generator;

/// <summary>The components and features by which an entity dies, and its dependants with it.</summary>
static class LifecycleFamily
{
    public static Output? Write(ContextModel context)
    {
        if (context.IsImported)
            return null;

        var code = CodeWriter.For(context);
        var children = new Parameter(context.Context, "children");
        using (code.Open($"partial class {context.Context}"))
        {
            code.Write(
                $"""
                public sealed class DestroyComponent : IComponent;

                public sealed class DestroyFeature({code.Composable($"{context.Context}.DestroyFeature", children)})
                    : Feature(new DestroyEntitiesMarkedForDestructionSystem<{context.Entity}>(children.GetGroup({context.Matcher}.Destroy)));
                """
            );
            foreach (var parent in context.Parents)
            {
                var x = context.DependencyOn(parent);
                var passOn = $"Flag{x}WithDestroyWhenParentIsFlaggedWithDestroySystem";
                var catchUp = $"FlagEntityWithDestroyWhen{x}ToEntityMarkedWithDestroyIsAddedSystem";
                var parameters = code.Composable(
                    $"{context.Context}.{x}Feature",
                    children,
                    new($"{parent}Context", "parents")
                );
                code.Write(
                    $$"""

                    public sealed class {{x}}Component : IComponent { public {{parent}}EntityId ParentEntityId; }

                    public sealed class {{x}}Feature({{parameters}})
                        : Feature(new {{passOn}}(children, parents), new {{catchUp}}(children, parents));

                    public sealed class {{passOn}}({{parameters}})
                        : FlagDependencyWithDestroyWhenParentIsFlaggedWithDestroySystem<{{context.Entity}}, {{parent}}Entity>(
                            parents, {{parent}}Matcher.Destroy, parent => children.GetEntitiesWith{{x}}(parent.id), {{context.Lookup}}.Destroy);

                    public sealed class {{catchUp}}({{parameters}})
                        : FlagEntityWithDestroyWhenDependencyToEntityMarkedWithDestroyIsAddedSystem<{{context.Entity}}>(
                            children, {{context.Matcher}}.{{x}},
                            child => parents.TryGetEntityWithId(child.{{x}}.ParentEntityId) is not { IsDestroy: false }, {{context.Lookup}}.Destroy);
                    """
                );
            }
        }
        return code.Finish($"{context.Name}Lifecycle");
    }
}
