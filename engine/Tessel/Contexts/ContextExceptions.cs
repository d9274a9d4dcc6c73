/*
 * Defines the errors that contexts throw when their setup or the life cycle of an entity breaks a
 * rule. Each passes a message and a hint to TesselException, building the text at once, so it
 * shows the state at the time of the throw.
 */
namespace Tessel;

/// <summary>
/// Thrown while a context is constructed. The hint lists the names it got, one a line, to show
/// which is missing or extra.
/// </summary>
public sealed class ContextInfoException(ContextInfo info, int totalComponents)
    : TesselException(
        $"Invalid ContextInfo for '{info.name}'!\n"
            + $"Expected {totalComponents} componentName(s) but got {info.componentNames.Length}:",
        string.Join('\n', info.componentNames)
    );

public sealed class ContextDoesNotContainEntityException(string message, string hint)
    : TesselException($"{message}\nContext does not contain entity!", hint);

/// <summary>
/// Comes from Released, when the last hold on an entity goes while it is still enabled.
/// </summary>
public sealed class EntityIsNotDestroyedException(string message)
    : TesselException(
        $"{message}\nEntity is not destroyed yet!",
        "Did you manually call entity.Release(context) yourself? If so, please don't :)"
    );

/// <summary>
/// Thrown by DestroyAllEntities and Reset after the living entities are gone and a new context
/// entity exists.
/// </summary>
public sealed class ContextStillHasRetainedEntitiesException(Context context, IReadOnlyCollection<Entity> entities)
    : TesselException(
        $"'{context}' detected retained entities although all entities got destroyed!",
        "Did you release all entities? Try calling systems.DeactivateReactiveSystems()"
            + "before calling context.DestroyAllEntities() to avoid memory leaks."
            + "Do not forget to activate them back when needed.\n"
            + $" Entities ({entities.Count}):{string.Join('\n', entities.Select(WithOwners))}"
    )
{
    /// <summary>
    /// Owners can be listed only if the entity counts its holds with SafeAERC, the default; with
    /// another counter the entity stands alone.
    /// </summary>
    static string WithOwners(Entity entity) =>
        entity.aerc is SafeAERC counter ? $"{entity} - {string.Join(", ", counter.owners)}" : $"{entity}";
}

public sealed class ContextEntityIndexDoesAlreadyExistException(Context context, string name)
    : TesselException(
        $"Cannot add EntityIndex '{name}' to context '{context}'!",
        "An EntityIndex with this name has already been added."
    );

public sealed class ContextEntityIndexDoesNotExistException(Context context, string name)
    : TesselException(
        $"Cannot get EntityIndex '{name}' from context '{context}'!",
        "No EntityIndex with this name has been added."
    );

/// <summary>
/// Takes the id as text. TryGetEntityWithId returns null in the same case.
/// </summary>
public sealed class EntityDoesNotExistException(string id)
    : TesselException(
        $"{id}\nEntity does not exist!",
        "The entity has already been destroyed. You cannot get destroyed entities."
    );
