namespace Wrenfield.Dunmarrow.Diorama;

public readonly record struct Collider2DPair(Collider a, Collider b);

/// <summary>Ends the contacts of a collider that is switched off in the middle of them.</summary>
public sealed class ColliderExitHandler : DioramaBehaviour
{
    [SceneIgnore]
    public List<Collider2DPair> CurrentlyCollidingObjects { get; } = [];

    public static void HandleCollisionExitEvent(Collider observingCollider, Collider collidedCollider) =>
        collidedCollider
            .SceneObject.GetOrAdd<ColliderExitHandler>()
            .CurrentlyCollidingObjects.Add(new(observingCollider, collidedCollider));

    public static void ClearHandleCollisionExitEvent(Collider observingCollider, Collider collidedCollider) =>
        collidedCollider
            .Get<ColliderExitHandler>()
            ?.CurrentlyCollidingObjects.Remove(new(observingCollider, collidedCollider));

    protected override void OnDisable()
    {
        foreach (var (observing, collided) in CurrentlyCollidingObjects.ToArray())
        {
            Tell(observing, collided);
            Tell(collided, observing);
        }
    }

    // Nobody knows whether a collider that is gone was a trigger, so both kinds of exit are reported for it.
    static void Tell(Collider own, Collider? other)
    {
        other = Alive(other);
        foreach (var receiver in Alive(own)?.SceneObject.GetAll<IContactExit>([]) ?? [])
        {
            if (other is not { IsTrigger: false })
                receiver.OnTriggerExit(other);
            if (other is not { IsTrigger: true })
                receiver.OnCollisionExit(other);
        }
    }
}
