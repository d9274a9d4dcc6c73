using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The bag or chest in which the reward of that id comes.</summary>
public sealed class StringViewRewardLook : StringView
{
    public Image Image
    {
        get => field = Found(field);
        set;
    }

    protected override void Show()
    {
        Image.Enabled = !string.IsNullOrEmpty(RawValue);
        if (Image.Enabled)
            Image.Sprite = Sprites.Get($"figure/loot/{RewardItems.LookOf(Meta.Balance.GetReward(new(RawValue!)))}");
    }
}
