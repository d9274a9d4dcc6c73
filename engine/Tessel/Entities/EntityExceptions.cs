/*
 * Exceptions for misuse of entities, retain counters and collections. Each puts what went wrong
 * into the message and the advice into a separate hint for TesselException. For component access,
 * Entity supplies the first message line, naming component, entity and context, and the types here
 * append the broken rule.
 */
namespace Tessel;

public sealed class EntityIsNotEnabledException(string message)
    : TesselException(
        $"{message}\nEntity is not enabled!",
        "The entity has already been destroyed. You cannot modify destroyed entities."
    );

public sealed class EntityAlreadyHasComponentException(int index, string message, string hint)
    : TesselException($"{message}\nEntity already has a component at index {index}!", hint);

/// <summary>
/// Getting and removing can both end here, so the thrower passes the hint that suits its operation.
/// </summary>
public sealed class EntityDoesNotHaveComponentException(int index, string message, string hint)
    : TesselException($"{message}\nEntity does not have a component at index {index}!", hint);

/// <summary>
/// Thrown by SafeAERC, which remembers its owners; UnsafeAERC only counts and can't tell.
/// </summary>
public sealed class EntityIsAlreadyRetainedByOwnerException(IEntity entity, object owner)
    : TesselException(
        $"'{owner}' cannot retain {entity}!\nEntity is already retained by this object!",
        "The entity must be released by this object first."
    );

public sealed class EntityIsNotRetainedByOwnerException(IEntity entity, object owner)
    : TesselException(
        $"'{owner}' cannot release {entity}!\nEntity is not retained by this object!",
        "An entity can only be released from objects that retain it."
    );

public sealed class SingleEntityException(int count)
    : TesselException(
        $"Expected exactly one entity in collection but found {count}!",
        "Use collection.SingleEntity() only when you are sure that there is exactly one entity."
    );
