using Wrenfield.Dunmarrow.Diorama.Interface;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The player's place on the story's road, on the current night. After a win it hops here from the night before. After
/// a defeat it falls back here from the lost night; in a story without checkpoints it is thrown back and comes again.
/// </summary>
public sealed class NightMarker : DioramaBehaviour
{
    const float NightsThrownBack = 0.8f;

    public float delay = 0.5f;
    public float seconds = 1.1f;
    public int hops = 3;
    public float hopHeight = 26;

    /// <summary>While it goes backwards.</summary>
    public BoolViews isFallingBack = new();
    public TriggerViews arrived = new();

    float age;

    protected override void OnEnable() => age = 0;

    protected override void OnUpdate()
    {
        Transform.LocalPosition = Vector3.Zero;
        if (
            UI.NightProgressAnimationEntity is not { IsNightProgressAnimationPlayed: false } journey
            || journey is { NightProgressAnimation.Won: true, HasFromToAnimateIds: false }
            || Meta.TryGetEntityWithId(GetInParents<DayView>()!.RawValue) is not { IsCurrentDay: true } day
        )
            return;

        var (here, progress) = (day.DayOfStory.Index, journey.NightProgressAnimation);
        var isThrownBack = !progress.Won && progress.LastDayNumber == here;

        // An earlier night that was played again has moved nothing.
        if (!isThrownBack && progress.NextDayNumber != here)
        {
            journey.IsNightProgressAnimationPlayed |= !progress.Won;
            return;
        }

        age += Time.UnscaledDelta;
        var share = Math.Clamp((age - delay) / (progress.Won ? seconds : 2 * seconds), 0, 1);
        var night = isThrownBack ? here - Recoil(share) : float.Lerp(progress.LastDayNumber, here, share);
        var hop = MathF.Abs(MathF.Sin(share * hops * MathF.PI)) * hopHeight * Transform.LossyScale.Y;
        Transform.Position += WayFrom(here, night) + Vector3.UnitY * hop;
        isFallingBack.Value = !progress.Won && share < (isThrownBack ? 2f / 3 : 1);
        if (share < 1)
            return;

        journey.IsNightProgressAnimationPlayed = true;
        arrived.Trigger();
    }

    /// <summary>Back in one leap, and forward again in twice the time.</summary>
    static float Recoil(float share) => NightsThrownBack * Math.Min(3 * share, 1.5f * (1 - share));

    /// <summary>Along the road to a place between two nights. The road before its first night runs straight on.</summary>
    static Vector3 WayFrom(int here, float night)
    {
        if (PlaceOf(here) is not { } home)
            return default;

        var before = (int)MathF.Floor(night);
        return Vector3.Lerp(WayTo(before), WayTo(before + 1), night - before);

        // The list only has the nights near those in view.
        Vector3 WayTo(int other) =>
            PlaceOf(other) - home
            ?? Vector3.UnitX * (other - here) * Math.Abs((PlaceOf(here + 1) ?? PlaceOf(here - 1) ?? home).X - home.X);
    }

    static Vector3? PlaceOf(int night) =>
        NightProgress.ButtonOf(Meta, night) is { } button
            ? DioramaContexts
                .SharedInstance.Button.GetEntitiesWithInteractableUI(button)
                .FirstOrDefault(entity => !entity.IsDestroy)
                ?.InteractableUI.InteractableUI.WorldPosition
            : null;
}
