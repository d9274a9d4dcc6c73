/*
 * Turns the JSON for one texture of advertisements into records nested as texture, surface and
 * asset. The texture's constructor reads its own members and builds a surface for each element of
 * the list; the surface builds its assets in turn, handing on the session ID. For the type
 * LocalTest it makes up the assets instead of reading them. An element whose constructor throws
 * ArgumentException or InvalidOperationException is logged by ParleyJson.List and left out, so one
 * bad surface doesn't cost the texture its others.
 */
using System.Text.Json.Nodes;
using static Parley.ParleyConnectInternal;

namespace Parley;

/// <summary>One texture of advertisements that the game shows on its surfaces.</summary>
public abstract class ParleyInGameAdTextureInfoData
{
    public abstract string? textureId { get; set; }
    public abstract PixelSize textureSize { get; set; }
    public abstract List<ParleyInGameAdSurfaceData> surfaces { get; set; }
}

public sealed class ParleyInGameAdTextureInfoDataInternal : ParleyInGameAdTextureInfoData
{
    public ParleyInGameAdTextureInfoDataInternal(string? sessionId, JsonNode json, ParleyInGameAdType adType)
    {
        ArgumentNullException.ThrowIfNull(json);
        textureId = json.Text(ReturnValueKeys.TextureId);
        // A missing or unreadable size counts as 0, and fractions are cut off: "512.7" gives 512.
        textureSize = new(json.Int(ReturnValueKeys.TextureWidth), json.Int(ReturnValueKeys.TextureHeight));
        surfaces = ParleyJson.List<ParleyInGameAdSurfaceData>(
            json[ReturnValueKeys.TextureSurfaces],
            surface => new ParleyInGameAdSurfaceDataInternal(sessionId, surface, adType)
        );
    }

    public override string? textureId { get; set; }
    public override PixelSize textureSize { get; set; }
    public override List<ParleyInGameAdSurfaceData> surfaces { get; set; }
}

/// <summary>A region of a texture of advertisements, which take turns there.</summary>
public abstract class ParleyInGameAdSurfaceData
{
    public abstract string? surfaceId { get; set; }
    public abstract PixelRect textureRegion { get; set; }
    public abstract List<ParleyInGameAdAssetData> assets { get; set; }

    /// <summary>The region's first or only advertisement.</summary>
    public abstract ParleyInGameAdAssetData? asset { get; set; }
}

public sealed class ParleyInGameAdSurfaceDataInternal : ParleyInGameAdSurfaceData
{
    /// <summary>Where a press on a test advertisement leads. They belong to nobody.</summary>
    public static readonly string[] TestClickUrls = ["https://example.com/", "https://example.org/"];

    public ParleyInGameAdSurfaceDataInternal(string? sessionId, JsonNode json, ParleyInGameAdType adType)
    {
        ArgumentNullException.ThrowIfNull(json);
        surfaceId = json.Text(ReturnValueKeys.SurfaceId);
        textureRegion = new(
            json.Int(ReturnValueKeys.SurfacePositionX),
            json.Int(ReturnValueKeys.SurfacePositionY),
            json.Int(ReturnValueKeys.SurfaceWidth),
            json.Int(ReturnValueKeys.SurfaceHeight)
        );
        if (adType == ParleyInGameAdType.LocalTest)
        {
            // Test assets take the size of the region, so textureRegion has to be read first.
            // asset is still null here and is filled in below.
            assets = CreateTestAssets(sessionId, new(textureRegion.Width, textureRegion.Height));
        }
        else
        {
            assets = ParleyJson.List<ParleyInGameAdAssetData>(
                json[ReturnValueKeys.SurfaceAssets],
                one => new ParleyInGameAdAssetDataInternal(sessionId, one)
            );
            // Read outside of ParleyJson.List, so an ArgumentException or
            // InvalidOperationException here leaves out the whole surface.
            asset = json[ReturnValueKeys.SurfaceAsset] is { } only
                ? new ParleyInGameAdAssetDataInternal(sessionId, only)
                : null;
        }
        // Makes the two members agree. A lone asset becomes the list's one element; without one,
        // the first of the list is taken. If the answer holds both, both stay as read. asset ends
        // up null only if the list is empty.
        if (assets.Count == 0 && asset is not null)
            assets.Add(asset);
        asset ??= assets.FirstOrDefault();
    }

    public override string? surfaceId { get; set; }
    public override PixelRect textureRegion { get; set; }
    public override List<ParleyInGameAdAssetData> assets { get; set; }
    public override ParleyInGameAdAssetData? asset { get; set; }

    /// <summary>
    /// Builds each asset from a JSON object with the keys of an answer, so that it passes through
    /// the same constructor as a real one. The remainder makes the addresses take turns: with two
    /// of them, indexes 0, 1 and 2 get the first, the second and the first again.
    /// </summary>
    static List<ParleyInGameAdAssetData> CreateTestAssets(string? sessionId, PixelSize size) =>
        [
            .. Enumerable
                .Range(0, EngineRandom.Shared.Next(2, 5))
                .Select(index => new ParleyInGameAdAssetDataInternal(
                    sessionId,
                    new JsonObject
                    {
                        [ReturnValueKeys.CampaignId] = "TestCampaignId",
                        [ReturnValueKeys.DisplayDurationSeconds] = EngineRandom.Range(3, 10),
                        [ReturnValueKeys.UseTestTexture] = ReturnValues.True,
                        [ReturnValueKeys.TestTextureIndex] = index,
                        [ReturnValueKeys.TestTextureWidth] = size.X,
                        [ReturnValueKeys.TestTextureHeight] = size.Y,
                        [ReturnValueKeys.ClickUrl] = TestClickUrls[index % TestClickUrls.Length],
                        [ReturnValueKeys.ImpressionUrls] = null,
                        [ReturnValueKeys.ImpressionUrl] = null,
                    }
                )),
        ];
}
