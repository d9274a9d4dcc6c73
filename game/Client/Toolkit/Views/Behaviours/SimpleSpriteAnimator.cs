/*
 * Shows the frames of one animation in turn on a sprite found on or below its object. OnStart
 * finds that sprite and plays the first animation. While this is enabled, UpdateManager calls
 * DoUpdate, which moves on one frame when nextFrameTime is reached. Stop keeps the animation and
 * its frame, so Resume can carry on from there.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Flips through sprites; the first animation plays by itself. After a stall it catches up a frame at a time.</summary>
public sealed class SimpleSpriteAnimator : DioramaBehaviour, IUpdatable
{
    public List<Anim> animations = [];

    IShowsSprite? target;
    Anim? current;
    float nextFrameTime;

    public int currentFrame { get; private set; }
    public bool Playing { get; private set; }
    /// <summary>
    /// False while no animation is chosen, since a comparison with null is false.
    /// </summary>
    public bool Done => currentFrame >= current?.frames.Count;

    public void Play(string name)
    {
        if (animations.FindIndex(animation => animation.name == name) is >= 0 and var index)
            PlayByIndex(index);
        else
            Log.Error($"{SceneObject}: No such animation: {name}");
    }

    public void PlayByIndex(int index)
    {
        // The frame starts at -1 because DoUpdate counts up before it shows anything. A negative
        // index is ignored, but one past the end throws.
        if (index >= 0)
            (current, currentFrame, Playing, nextFrameTime) = (animations[index], -1, true, Time.Now);
    }

    public void Stop() => Playing = false;

    public void Resume()
    {
        if (current is not null)
            (Playing, nextFrameTime) = (true, Time.Now + 1 / current.framesPerSec);
    }

    public void DoSort()
    {
        // The order is by character, so "run10" comes before "run2" unless the numbers are padded
        // with zeros.
        foreach (var animation in animations)
            animation.frames.Sort(static (a, b) => string.CompareOrdinal(a.Name, b.Name));
        Log.Info($"{Name} animation frames have been sorted alphabetically.");
    }

    void IUpdatable.DoUpdate()
    {
        if (!Playing || Time.Now < nextFrameTime || target is null || current is null)
            return;

        if (++currentFrame >= current.frames.Count)
        {
            // A loop without frames stops too, or frame 0 would be read from an empty list.
            Playing = current is { loop: true, frames.Count: > 0 };
            if (!Playing)
                return;
            currentFrame = 0;
        }
        target.Sprite = current.frames[currentFrame];
        // Counts from the planned time, not from now, so delays don't add up: at 5 frames a
        // second, a frame due at 2.0 but shown at 2.05 is followed by one due at 2.2.
        nextFrameTime += 1 / current.framesPerSec;
    }

    protected override void OnStart()
    {
        target = GetInChildren<IShowsSprite>();
        if (target is null)
            Log.Info($"{SceneObject} has no sprite renderer to animate.");
        if (animations.Count > 0)
            PlayByIndex(0);
    }

    protected override void OnEnable() => UpdateManager.AddSafeUpdateListener(this);

    protected override void OnDisable() => UpdateManager.RemoveSafeUpdateListener(this);

    [SceneData]
    public sealed class Anim
    {
        public string name = "";
        public List<Sprite> frames = [];
        public float framesPerSec = 5;
        public bool loop = true;
    }
}
