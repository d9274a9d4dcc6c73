namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>Looking at an outpost. All other calls go on acting on the main village.</summary>
static class SubVillageHandlers
{
    public static readonly CallFamily Calls = new() { { RequestSubVillage, CallTraits.ReadOnly } };

    /// <summary>The client then asks for the village itself.</summary>
    public static void RequestSubVillage(CallContext call)
    {
        var id = call.Request.Get<VillageId>("subVillageId");
        Refuse.Unless(call.GetSubVillage(id) is not null, Refusal.SubVillageNotUnlocked, $"{id}");
        call.Reply.Add(new NewActiveVillageResponse { villageId = id });
    }
}
