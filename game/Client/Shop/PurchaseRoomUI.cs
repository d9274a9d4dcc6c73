namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Names what of a purchase there is no room for.</summary>
public sealed class PurchaseRoomUI : DioramaBehaviour
{
    /// <summary>Shows one thing and how much of it.</summary>
    public Template item = null!;
    public Transform parent = null!;
    public BoolViews hasLostViews = new();

    readonly PooledValueItems<RewardBag> goods = new();

    [SceneIgnore]
    public void Show(PurchaseRoom room)
    {
        goods.Show(room.Lost, PooledTemplates.PathOf(item), parent);
        hasLostViews.Value = room.Lost.Count > 0;
    }

    protected override void OnDisable() => Show(PurchaseRoom.Enough);
}
