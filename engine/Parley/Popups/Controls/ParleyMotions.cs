/*
 * Drives three separate motions from the frame update: a colour swinging along a gradient, a
 * steady turn about Z and a change of scale. The first two advance at every update, wrap their
 * progress so that it stays small, and apply it on enabling, whether it was reset or kept. The
 * scaler rests until StartScale is called, then moves from the scale of that moment to the target
 * that the setters stored.
 */
namespace Parley;

/// <summary>Leads its image's colour along a gradient and back, again and again.</summary>
public class ParleyColorOverTime : DioramaBehaviour
{
    /// <summary>How much of the gradient is passed in a second: 1 is all of it.</summary>
    [SceneField]
    float _colorChangeRate = 1;

    [SceneField]
    Gradient _colorGradient = new(new CurveKey<Color>(0, Color.White));

    [SceneField]
    bool _resetProgressOnEnable = true;

    Image? _image;
    float _progress;

    protected override void OnWake() => _image = Get<Image>();

    protected override void OnEnable()
    {
        if (_resetProgressOnEnable)
            _progress = 0;
        ApplyProgress();
    }

    protected override void OnUpdate()
    {
        _progress = (_progress + _colorChangeRate * Time.Delta) % 2;
        ApplyProgress();
    }

    protected virtual void ApplyProgress()
    {
        // Folds progress into the range 0 to 2, as a negative rate leaves a negative remainder.
        // The next line makes a there-and-back share of it: 0.5 gives 0.5, 1 gives 1, 1.5 gives
        // 0.5 again, and -0.5 becomes 1.5 and so 0.5.
        var there = _progress - 2 * MathF.Floor(_progress / 2);
        _image?.Color = _colorGradient.Evaluate(1 - MathF.Abs(there - 1));
    }
}

/// <summary>Turns its object clockwise, by degrees a second.</summary>
public class ParleyRotator : DioramaBehaviour
{
    [SceneField]
    float _rotationRate = 1;

    [SceneField]
    bool _resetRotationOnEnable = true;

    float _angle;

    protected override void OnEnable()
    {
        if (_resetRotationOnEnable)
            _angle = 0;
        ApplyAngle();
    }

    protected override void OnUpdate()
    {
        _angle = (_angle + _rotationRate * Time.Delta) % 360;
        ApplyAngle();
    }

    /// <summary>
    /// The minus sign makes a positive rate turn clockwise. X and Y keep what they have.
    /// </summary>
    protected virtual void ApplyAngle() => Transform.LocalEulerAngles = Transform.LocalEulerAngles with { Z = -_angle };
}

/// <summary>Brings its object to another scale when it is told to.</summary>
public class ParleyScaler : DioramaBehaviour
{
    public static readonly Curve DefaultAnimationCurve = new(new(0, 0), new(1, 1, Ease.InOutQuad));

    [SceneField]
    Curve _scaleCurveX = DefaultAnimationCurve;

    [SceneField]
    Curve _scaleCurveY = DefaultAnimationCurve;

    [SceneField]
    Curve _scaleCurveZ = DefaultAnimationCurve;

    /// <summary>How much of the change is done in a second: 1 is all of it.</summary>
    [SceneField]
    float _scaleRate = 5;

    Vector3 _startScale = Vector3.One;
    Vector3 _targetScale = Vector3.One;
    /// <summary>
    /// At 1 the scaler is at rest and OnUpdate leaves the transform alone, so other code may set
    /// the scale.
    /// </summary>
    float _progress = 1;

    /// <summary>
    /// Starts nothing by itself. A change that is under way heads for the new target from its next
    /// update on, with its progress kept.
    /// </summary>
    public virtual void SetTargetScale(Vector3 targetScale) => _targetScale = targetScale;

    public virtual void SetTargetScaleX(float scale) => _targetScale.X = scale;

    public virtual void SetTargetScaleY(float scale) => _targetScale.Y = scale;

    public virtual void SetTargetScaleZ(float scale) => _targetScale.Z = scale;

    public virtual void StartScale() => (_startScale, _progress) = (Transform.LocalScale, 0);

    protected override void OnWake() => _startScale = _targetScale = Transform.LocalScale;

    protected override void OnUpdate()
    {
        if (_progress >= 1)
            return;

        // The clamp lets the last step land on exactly 1, where the motion ends. At a rate of 5
        // that takes 0.2 seconds.
        _progress = Math.Clamp(_progress + _scaleRate * Time.Delta, 0, 1);
        var share = new Vector3(
            _scaleCurveX.Evaluate(_progress),
            _scaleCurveY.Evaluate(_progress),
            _scaleCurveZ.Evaluate(_progress)
        );
        // Works per axis: from 1 to 3 with a share of 0.5 gives 2.
        Transform.LocalScale = _startScale + (_targetScale - _startScale) * share;
    }
}
