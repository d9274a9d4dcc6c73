namespace Parley;

/// <summary>A material as a file of the content folder.</summary>
public sealed class ParleyMaterialAsset : DataAsset
{
    public Material material = new();
    public Texture? mainTexture;

    /// <summary>Returns a new material for each call, or null if there is no such file.</summary>
    public static Material? Load(string path)
    {
        if (PackagedAssets.Load<ParleyMaterialAsset>(path) is not { } asset)
            return null;

        asset.material.Name = Path.GetFileName(path);
        if (asset.mainTexture is not null)
            asset.material.SetTexture("_MainTex", asset.mainTexture);
        return asset.material;
    }
}
