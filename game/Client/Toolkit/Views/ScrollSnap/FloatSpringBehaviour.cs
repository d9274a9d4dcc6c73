namespace Wrenfield.Dunmarrow;

public enum SpringDirection
{
    Zero,
    Positive,
    Negative,
}

/// <summary>The smoothing and the arithmetic of positions along a list.</summary>
public interface ISpringBehaviour<T>
{
    T Zero { get; }

    T SmoothDamp(T current, T target, ref T velocity, float smoothTime);
    T SmoothDamp(T current, T target, ref T velocity, float smoothTime, T maxSpeed);
    bool IsUnderThreshold(T velocity, T threshold);
    bool IsDistanceUnderThreshold(T a, T b, T threshold);

    /// <summary>Returns the direction against the velocity.</summary>
    SpringDirection GetSpringDirection(T velocity);
    T Abs(T value);
    T Add(T a, T b);
    T Multiply(T a, float b);
    T Divide(T a, int b);
    T Sub(T a, T b);
    T AddHalf(T a, T b);

    /// <summary>Keeps a value within the bounds. Where these cross, the lower one is tested first.</summary>
    T Clamp(T value, T min, T max);
    bool GreaterThan(T a, T b);
    bool AreEqual(T a, T b);

    /// <summary>Whether two spans overlap. Spans that only touch count too.</summary>
    bool Overlap(T positionA, T sizeA, T positionB, T sizeB);
}

/// <summary>
/// The arithmetic of lists in plain numbers. It runs on interface time, so lists move while the game is paused.
/// </summary>
public sealed class FloatSpringBehaviour : ISpringBehaviour<float>
{
    public float Zero => 0;

    public float SmoothDamp(float current, float target, ref float velocity, float smoothTime) =>
        Spring.Step(current, target, ref velocity, smoothTime, Time.UnscaledDelta);

    public float SmoothDamp(float current, float target, ref float velocity, float smoothTime, float maxSpeed)
    {
        var reach = maxSpeed * smoothTime;
        return SmoothDamp(current, current + Clamp(target - current, -reach, reach), ref velocity, smoothTime);
    }

    public bool IsUnderThreshold(float velocity, float threshold) => Abs(velocity) < threshold;

    public bool IsDistanceUnderThreshold(float a, float b, float threshold) => Abs(a - b) < threshold;

    public SpringDirection GetSpringDirection(float velocity) =>
        velocity == 0 ? SpringDirection.Zero
        : velocity < 0 ? SpringDirection.Positive
        : SpringDirection.Negative;

    public float Abs(float value) => Math.Abs(value);

    public float Add(float a, float b) => a + b;

    public float Multiply(float a, float b) => a * b;

    public float Divide(float a, int b) => a / b;

    public float Sub(float a, float b) => a - b;

    public float AddHalf(float a, float b) => a + b * 0.5f;

    public float Clamp(float value, float min, float max) => value < min ? min : Math.Min(value, max);

    public bool GreaterThan(float a, float b) => a > b;

    public bool AreEqual(float a, float b) => a == b;

    public bool Overlap(float positionA, float sizeA, float positionB, float sizeB) =>
        positionA <= positionB + sizeB && positionB <= positionA + sizeA;
}
