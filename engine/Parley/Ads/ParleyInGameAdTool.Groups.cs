namespace Parley;

// The groups of the scene that list the tool's object.
public partial class ParleyInGameAdTool
{
    List<ParleyInGameAdGroup> GroupsOfThisScene() =>
        SceneObject.FindAll<ParleyInGameAdGroup>().FindAll(group => group.SceneObject.Scene == SceneObject.Scene);

    List<ParleyInGameAdGroup> GroupsOfThisObject() => GroupsOfThisScene().FindAll(group => group.Ads.Exists(IsHere));

    bool IsHere(ParleyInGameAd? ad) => Alive(ad)?.SceneObject == SceneObject;

    /// <summary>Takes this surface out of the group. A group that has lost its last surface is destroyed.</summary>
    void Leave(ParleyInGameAdGroup group)
    {
        group.Ads.RemoveAll(IsHere);
        if (group.Ads.Count == 0)
            DestroyNow(group.SceneObject);
    }

    void RefreshAdGroup(FormatData data)
    {
        var isPlaced = false;
        foreach (var group in GroupsOfThisObject())
        {
            if (group.TextureId == data.TextureId)
                isPlaced = true;
            else
                Leave(group);
        }
        if (isPlaced)
            return;

        var joined = GroupsOfThisScene().Find(group => group.TextureId == data.TextureId) ?? CreateGroup(data);
        joined.Ads.Add(SceneObjectUtils.EnsureComponent<ParleyInGameAd>(SceneObject));
    }

    ParleyInGameAdGroup CreateGroup(FormatData data)
    {
        var holder = new SceneObject($"AdGroup_{data.TextureId}") { Scene = SceneObject.Scene };

        // Nobody fetches advertisements for a preview, and the group would warn of that.
        var group = holder.Add(new ParleyInGameAdGroup { TextureId = data.TextureId, ConfigureOnStart = false });
        if (_format == ParleyInGameAdFormat.Custom)
            return group;

        var materials = EngineHost.Current.Service<BuiltIn>().GroupMaterials;
        if (!materials.TryGetValue(_format, out var material))
            materials[_format] = material = ParleyMaterialAsset.Load(
                $"ParleyInGameAds/ParleyInGameAdMaterialDefault_{_format}"
            );
        group.Material = material;
        return group;
    }
}
