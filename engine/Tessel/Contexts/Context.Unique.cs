using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Tessel;

// What the generated accessors of unique components are made of. Each checks all it can before it changes anything.
public partial class Context<TEntity>
{
    Group<TEntity>?[] holders;

    /// <summary>The one entity with this component, if any.</summary>
    protected TEntity? FindHolder(int index) => (holders[index] ?? WatchHolders(index)).GetSingleEntity();

    protected TEntity GetHolder(int index) => FindHolder(index) ?? ThrowNoHolder(index);

    /// <summary>Makes a new entity for the component. Throws if another one has it.</summary>
    protected TEntity CreateHolder(int index, string verb = "set")
    {
        RequireNoHolder(index, verb);
        return CreateEntity();
    }

    /// <summary>Throws unless the entity may become the first holder.</summary>
    protected void AcceptHolder(int index, TEntity entity)
    {
        RequireNoHolder(index, "set");
        ArgumentNullException.ThrowIfNull(entity);
    }

    /// <summary>Takes the component from its holder, once it is sure that the entity can have it instead.</summary>
    protected TEntity HandOver(int index, TEntity entity)
    {
        ArgumentNullException.ThrowIfNull(entity);
        entity.RequireEnabled(index);
        FindHolder(index)?.RemoveComponent(index);
        return entity;
    }

    protected void SetContextFlag(int index, bool value)
    {
        var holder = FindHolder(index);
        if (!value)
            holder?.Destroy();
        else if (holder is null)
            CreateEntity().SetFlag(index, true);
    }

    Group<TEntity> WatchHolders(int index) =>
        holders[index] = (Group<TEntity>)GetGroup(Matcher<TEntity>.Of(index, contextInfo.componentNames));

    void RequireNoHolder(int index, string verb)
    {
        if (FindHolder(index) is null)
            return;

        var name = contextInfo.componentNames[index];
        var doing = verb == "set" ? "setting" : "creating";
        throw new TesselException(
            $"Could not {verb} {name}!\n{this} already has an entity with {contextInfo.componentTypes?[index]}!",
            $"You should check if the context already has a {name}Entity before {doing} it or use context.Replace{name}()."
        );
    }

    [DoesNotReturn, MethodImpl(MethodImplOptions.NoInlining)]
    TEntity ThrowNoHolder(int index)
    {
        var name = contextInfo.componentNames[index];
        throw new TesselException($"{this} has no entity with {name}!", $"You should check context.Has{name} first.");
    }
}
