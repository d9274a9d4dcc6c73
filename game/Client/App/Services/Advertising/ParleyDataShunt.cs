using Parley;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What outlives one load of the billboards' pictures: the player's id with the publisher, and the pictures.</summary>
public static class ParleyDataShunt
{
    const string UserIDPrefKey = "ParleyUserID";

    public static IReadOnlyList<ParleyInGameAdTextures> InGameAdTextures => Slot.Current.Textures;

    /// <summary>Returns the player's id with the publisher; empty until the publisher has given one.</summary>
    public static string GetUserID() => Slot.Current.UserID ??= Preferences.GetString(UserIDPrefKey);

    /// <summary>Keeps the id for later runs, unless the local test backend has made it up: no publisher would know it.</summary>
    public static void SetUserID(string userID)
    {
        if (ParleyConnect.instance?.environment != ParleyConnect.ParleyEnvironment.LocalTest)
            Preferences.SetString(UserIDPrefKey, userID);
        Slot.Current.UserID = userID;
    }

    public static void AddInGameAdTextures(ParleyInGameAdTextures textures) => Slot.Current.Textures.Add(textures);

    public static void DestroyInGameAdTextures()
    {
        foreach (var textures in Slot.Current.Textures)
            ParleyInGameAds.DestroyInGameAdTextures(textures);
        Slot.Current.Textures.Clear();
    }

    sealed class Slot
    {
        public static Slot Current => EngineHost.Current.Service<Slot>();

        public string? UserID { get; set; }
        public List<ParleyInGameAdTextures> Textures { get; } = [];
    }
}
