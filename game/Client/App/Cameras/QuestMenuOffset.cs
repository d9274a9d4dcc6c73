namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Marks the part of the day's display that the open quest menu leaves free.</summary>
public sealed class QuestMenuOffset : DioramaBehaviour
{
    public static QuestMenuOffset? questMenuOffset => EngineHost.Current.Service<Slot>().Marker;

    public RectTransform hudDay => (RectTransform)Transform.Parent!;
    public RectTransform questMenuOffsetTransform => (RectTransform)Transform;

    /// <summary>How far the camera must stand beside a place to show it in the middle of this marker.</summary>
    public System.Numerics.Vector3 WorldShift(Camera camera) =>
        camera.ToWorld(hudDay.ScreenRect().Center) - camera.ToWorld(questMenuOffsetTransform.ScreenRect().Center);

    protected override void OnEnable() => Host.Service<Slot>().Marker ??= this;

    protected override void OnDisable()
    {
        if (questMenuOffset == this)
            Host.Service<Slot>().Marker = null;
    }

    sealed class Slot
    {
        public QuestMenuOffset? Marker { get; set; }
    }
}
