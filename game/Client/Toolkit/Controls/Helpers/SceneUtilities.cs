/*
 * Holds small scene behaviours and a central loop for callbacks. BehaviourManager calls two shared
 * sets from its OnUpdate, and EnableAfterTime registers its countdown in one of them.
 * ColliderExitHandler is put on a collided object when a contact is reported, and tells both sides
 * when that object is switched off. The rest rely on the engine's own hooks, to activate a target,
 * drop late additions to pooled objects, colour a sprite, move an object or set the volume by the
 * camera's zoom.
 */
using System.Collections;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

public static class RoutineHelper
{
    /// <summary>
    /// Nothing runs until something steps the iterator, and the callback is lost if the stepping
    /// stops before the wait is over.
    /// </summary>
    public static IEnumerator WaitAndDo(float time, Action callback)
    {
        yield return Wait.Seconds(time);
        callback();
    }
}

/// <summary>While one is enabled, it calls what was added: every frame, or fifty times a second.</summary>
public sealed class BehaviourManager : DioramaBehaviour
{
    const float FixedStepSeconds = 0.02f;

    /// <summary>
    /// Time that has passed but does not yet fill a fixed step. It carries over to the next frame.
    /// </summary>
    float unstepped;

    public enum Method
    {
        Update,
        FixedUpdate,
    }

    /// <summary>The callbacks of each frame.</summary>
    public static IReadOnlySet<Action> UpdateQueue => CallbacksOf(Method.Update);

    /// <summary>Callbacks run in the order of their set, whatever their priority.</summary>
    public static void Add(Action callback, Method method, double priority = 0) => CallbacksOf(method).Add(callback);

    public static void Remove(Action callback, Method method) => CallbacksOf(method).Remove(callback);

    protected override void OnUpdate()
    {
        // A frame of 0.05 seconds makes two steps and leaves about 0.01; a short frame may make
        // none. The fixed steps run before the callbacks of the frame.
        for (unstepped += Time.Delta; unstepped >= FixedStepSeconds; unstepped -= FixedStepSeconds)
            Call(Method.FixedUpdate);
        Call(Method.Update);
    }

    /// <summary>
    /// Because a copy is walked, a callback added during the round waits for the next one, and one
    /// removed by another callback still runs this time.
    /// </summary>
    static void Call(Method method)
    {
        // A callback may take itself out.
        foreach (var callback in CallbacksOf(method).ToArray())
            callback();
    }

    /// <summary>
    /// The sets belong to a service of the engine host and not to a manager, so adding needs no
    /// manager in the scene. Adding an equal delegate twice keeps one entry, and a single Remove
    /// takes it out.
    /// </summary>
    static HashSet<Action> CallbacksOf(Method method) =>
        method switch
        {
            Method.Update => EngineHost.Current.Service<Callbacks>().EachFrame,
            Method.FixedUpdate => EngineHost.Current.Service<Callbacks>().EachStep,
            _ => throw new NotSupportedException($"There is no method {method}."),
        };

    sealed class Callbacks
    {
        public HashSet<Action> EachFrame { get; } = [];
        public HashSet<Action> EachStep { get; } = [];
    }
}

/// <summary>Its time runs only while it and a <see cref="BehaviourManager"/> are enabled.</summary>
public sealed class EnableAfterTime : DioramaBehaviour
{
    public SceneObject? target;
    /// <summary>
    /// The seconds that remain, counted down in place. Disabling pauses the countdown, and enabling
    /// resumes it from what is left.
    /// </summary>
    public float time;

    protected override void OnEnable() => BehaviourManager.Add(Step, BehaviourManager.Method.Update);

    protected override void OnDisable() => BehaviourManager.Remove(Step, BehaviourManager.Method.Update);

    void Step()
    {
        time -= Time.Delta;
        if (time > 0)
            return;
        target?.SetActive(true);
        // Switching itself off leads to OnDisable, which takes Step out of the set, so the target
        // is activated once.
        Enabled = false;
    }
}

public sealed class NonEditorActivator : DioramaBehaviour
{
    public SceneObject? target;

    protected override void OnStart() => target?.SetActive(true);
}

/// <summary>
/// Pairs are equal by value, which lets a newly built pair remove the stored one. The order
/// matters: (a, b) does not match (b, a).
/// </summary>
public readonly record struct Collider2DPair(Collider a, Collider b);

/// <summary>Ends the contacts of a collider that is switched off in the middle of them.</summary>
public sealed class ColliderExitHandler : DioramaBehaviour
{
    [SceneIgnore]
    public List<Collider2DPair> CurrentlyCollidingObjects { get; } = [];

    /// <summary>
    /// The handler sits on the collided object because its own OnDisable has to report the end. A
    /// contact that ends normally must be cleared with the same two colliders in the same order.
    /// </summary>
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
        // A receiver may clear its pair while it is being told, and changing the list during its
        // enumeration would throw.
        foreach (var (observing, collided) in CurrentlyCollidingObjects.ToArray())
        {
            Tell(observing, collided);
            Tell(collided, observing);
        }
    }

    // Of one that is gone nobody knows what kind it was.
    static void Tell(Collider own, Collider? other)
    {
        other = Alive(other);
        foreach (var receiver in Alive(own)?.SceneObject.GetAll<IContactExit>([]) ?? [])
        {
            // A living trigger causes OnTriggerExit, a living solid collider OnCollisionExit, and
            // a vanished one both, with null.
            if (other is not { IsTrigger: false })
                receiver.OnTriggerExit(other);
            if (other is not { IsTrigger: true })
                receiver.OnCollisionExit(other);
        }
    }
}

/// <summary>Sees to it that its scene takes the pointer.</summary>
public sealed class EventSystemController : DioramaBehaviour
{
    protected override void OnStart() => EventSystem.Current.Enabled = true;
}

/// <summary>One that was added to a pooled object during its use doesn't go back into the pool with it.</summary>
public class PoolableBehaviour : DioramaBehaviour, ISpawned, IDespawned
{
    public bool DidExistOnSpawn { get; private set; }

    void ISpawned.OnSpawned() => DidExistOnSpawn = true;

    void IDespawned.OnDespawned()
    {
        // A behaviour added after the spawn has missed OnSpawned, so the flag is still false here
        // and it is destroyed.
        if (!DidExistOnSpawn)
            Destroy(this);
    }
}

public sealed class SetDefaultReplaceSpriteColor : DioramaBehaviour
{
    public Color replaceColor = new(0.30196f, 0.941176f, 0, 1);

    protected override void OnWake() => Get<SpriteRenderer>()?.Color = replaceColor;
}

/// <summary>Walks one way, and jumps back to where it started.</summary>
public sealed class SimpleMoveDirectional : DioramaBehaviour
{
    public Animator? animator;
    public float speed = 1;
    public float maximumDistance = 10;
    public float startDistanceOffset;
    public Direction direction;

    Vector3 heading;
    Vector3 startPosition;
    float distanceTravelled;

    public enum Direction
    {
        North,
        NorthEast,
        East,
        SouthEast,
        South,
        SouthWest,
        West,
        NorthWest,
    }

    protected override void OnStart()
    {
        // The members of Direction go round in steps of 45 degrees from North, so their order must
        // not change. East is 2, which gives 90 degrees and a heading of (1, 0, 0).
        var (sin, cos) = MathF.SinCos((int)direction * MathF.PI / 4);
        heading = new(sin, 0, cos);
        // Rounding gives the animator -1, 0 or 1: a diagonal's 0.707 becomes 1, and the tiny
        // remainder of a cosine at 90 degrees becomes 0.
        animator?.SetFloat("DirX", MathF.Round(sin));
        animator?.SetFloat("DirZ", MathF.Round(cos));
        (startPosition, distanceTravelled) = (Transform.Position, startDistanceOffset);
        // startPosition was taken before this shift, and the offset counts as travelled. With an
        // offset of 4 and a maximum of 10, the first walk covers 6 and later ones 10.
        Transform.Position += heading * startDistanceOffset;
    }

    protected override void OnUpdate()
    {
        Transform.Position += Vector3.Transform(heading, Transform.Rotation) * speed * Time.Delta;
        distanceTravelled += speed * Time.Delta;
        if (distanceTravelled >= maximumDistance)
            (Transform.Position, distanceTravelled) = (startPosition, 0);
    }
}

/// <summary>Sounds grow quieter as the camera zooms out.</summary>
public sealed class AudioMixerControl : DioramaBehaviour
{
    /// <summary>The decibels at twice the closest view's size.</summary>
    public float minAudio = -6;
    public float defaultTransitionTime = 0.1f;
    public string audioGroupVol = "";
    public string currentSnapshot = "";

    [SceneIgnore]
    public DioramaEngine.AudioMixer mixer = DioramaEngine.AudioMixer.Current;

    TouchCamera? camera;

    public void TransitionTo(string snapshotId) => TransitionTo(snapshotId, defaultTransitionTime);

    public void TransitionTo(string snapshotId, float transitionTime)
    {
        // The name is kept only if the mixer accepts the change, so a refused one does not alter
        // what TransitionNow repeats.
        if (mixer.TransitionTo(snapshotId, transitionTime))
            currentSnapshot = snapshotId;
    }

    public void TransitionNow() => TransitionTo(currentSnapshot);

    protected override void OnUpdate()
    {
        // The camera is looked up again once it is gone, and on each frame until there is one.
        camera = Alive(camera) ?? Camera.Main?.Get<TouchCamera>();
        // The closest view gives 0 decibels. With minAudio at -6, twice its size gives -6 and
        // three times gives -12.
        if (camera is not null)
            mixer.SetFloat(audioGroupVol, minAudio * (camera.Zoom / camera.MinZoom - 1));
    }
}
