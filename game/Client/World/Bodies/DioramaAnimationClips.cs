namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The clips of one action by direction. Each clip's name is also that of a state of the animator.</summary>
[SceneData]
public sealed class DioramaAnimationClips
{
    public AnimationClip? DownAnimation;
    public AnimationClip? DownLeftAnimation;
    public AnimationClip? DownRightAnimation;
    public AnimationClip? LeftAnimation;
    public AnimationClip? MiddleAnimation;
    public AnimationClip? RightAnimation;
    public AnimationClip? UpAnimation;
    public AnimationClip? UpLeftAnimation;
    public AnimationClip? UpRightAnimation;

    /// <summary>Returns the clip for a direction on the screen: x -1 is left, y -1 is down.</summary>
    public AnimationClip? Towards(int x, int y) =>
        (x, y) switch
        {
            (1, -1) => DownRightAnimation,
            (1, 0) => RightAnimation,
            (1, 1) => UpRightAnimation,
            (0, -1) => DownAnimation,
            (0, 1) => UpAnimation,
            (-1, -1) => DownLeftAnimation,
            (-1, 0) => LeftAnimation,
            (-1, 1) => UpLeftAnimation,
            _ => MiddleAnimation ?? LeftAnimation,
        };
}
