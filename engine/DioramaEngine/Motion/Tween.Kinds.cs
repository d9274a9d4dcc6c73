/*
 * Builds tweens for common value types and targets. Each Value overload wraps a getter and setter
 * so that the private constructor, which knows only Vector4, can read, blend and write the value.
 * The helpers for transforms, colours and alpha build on these and set the target, so that the
 * tween ends with it and KillAll finds it.
 */
using System.Numerics;

namespace DioramaEngine;

public sealed partial class Tween
{
    /// <summary>
    /// The unused components stay 0 at both ends, so they add nothing to the distance that a
    /// speed-based tween measures.
    /// </summary>
    public static Tween Value(Func<float> get, Action<float> set, float to, float time) =>
        new(() => new(get(), 0, 0, 0), value => set(value.X), new(to, 0, 0, 0), time);

    public static Tween Value(Func<Vector2> get, Action<Vector2> set, Vector2 to, float time) =>
        new(() => get().AsVector4(), value => set(value.AsVector2()), to.AsVector4(), time);

    public static Tween Value(Func<Vector3> get, Action<Vector3> set, Vector3 to, float time) =>
        new(() => get().AsVector4(), value => set(value.AsVector3()), to.AsVector4(), time);

    public static Tween Value(Func<Color> get, Action<Color> set, Color to, float time) =>
        new(() => get().ToVector(), value => set(DioramaEngine.Color.FromVector(value)), to.ToVector(), time);

    /// <summary>
    /// Reads and writes nothing; the action runs on completion, so a plain Kill drops it.
    /// </summary>
    public static Tween Delay(float time, Action action) =>
        new Tween(static () => default, static _ => { }, default, time).OnComplete(action);

    public static Tween Move(Transform target, Vector3 to, float time) =>
        Value(() => target.Position, value => target.Position = value, to, time).SetTarget(target);

    public static Tween Scale(Transform target, Vector3 to, float time) =>
        Value(() => target.LocalScale, value => target.LocalScale = value, to, time).SetTarget(target);

    public static Tween Scale(Transform target, float to, float time) => Scale(target, new Vector3(to), time);

    public static Tween Color(ITintable target, Color to, float time) =>
        Value(() => target.Color, value => target.Color = value, to, time).SetTarget(target);

    /// <summary>
    /// Takes the colour anew at each write, so changes to its other channels during the fade
    /// survive.
    /// </summary>
    public static Tween Fade(ITintable target, float to, float time) =>
        Value(() => target.Color.A, value => target.Color = target.Color.WithAlpha(value), to, time).SetTarget(target);

    public static Tween Fade(IFadable target, float to, float time) =>
        Value(() => target.Alpha, value => target.Alpha = value, to, time).SetTarget(target);
}
