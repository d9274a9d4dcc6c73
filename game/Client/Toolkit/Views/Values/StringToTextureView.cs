namespace Wrenfield.Dunmarrow.Diorama;

public sealed class StringToTextureView : StringViewAnyObjectSelector<TextureDictionary, Texture>
{
    public TextureViews textureViews = new();

    public TextureDictionary? textureDictionary
    {
        get => Dictionary;
        set => Dictionary = value;
    }

    /// <summary>A key that the table lacks is a fault, but a cleared view is none.</summary>
    protected override void Show()
    {
        if (Value != "")
            (textureDictionary as AssetPathDictionary)?.GetObject(Value);
        base.Show();
    }

    protected override void Apply(Texture? asset) => textureViews.Value = asset;
}
