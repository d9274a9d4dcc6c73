/*
 * Checks how a device and a social account are tied to a village, and that a download request gets
 * its answer. The account tests restart the client and compare VillageId before and after, since a
 * wrong switch would show up as a different village.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests.Settings;

public sealed class AccountLinkTests
{
    /// <summary>A village past its first day was once offered a switch to itself, and refusing that wiped it.</summary>
    [Fact]
    public void TheDeviceIsLinkedWithoutAQuestionAndTheVillageStays()
    {
        using var client = TestClient.Start();
        // A streak day of 3 is written into the player during the restart, which puts the village
        // past its first day.
        client.RestartWith((player, _) => player.longestStreak.day = 3);
        var village = client.Core.Village.VillageId;

        client.RunUntil(() => client.UI.IsDeviceConnected);
        Assert.False(client.UI.IsSocial_Connect);
        client.Restart();
        Assert.Equal((village, true), (client.Core.Village.VillageId, client.UI.IsDeviceConnected));
    }

    [Fact]
    public void TheServerHasNothingToDownload()
    {
        using var client = TestClient.Start();
        GetDownloadableSuccessResponse? reply = null;
        client.Services.Client.SendMessage(
            new GetDownloadableMessage(client.Services.Client, "art", answer => reply = answer, null)
        );
        // Only the success callback sets reply, so getting past this wait is itself the check.
        client.RunUntil(() => reply is not null);
    }

    [Fact]
    public void WhoeverKeepsHisAccountKeepsAllOfIt()
    {
        using var client = TestClient.Start();
        var village = client.Core.Village.VillageId;
        client.Act(action =>
            action.AddShowSwitchSocialConnectAccountAction("Bea", 7, SocialSystemIds.DI, SocialSwitchAction.Switch)
        );
        client.Wait(1);
        Assert.True(client.UI.IsSocial_Connect);

        client.Play("tap Social_Connect.Panel_Resize.Keep_Button\nwait 1s");
        Assert.False(client.UI.IsSocial_Connect);
        Assert.Equal(village, client.Restart().Core.Village.VillageId);
    }
}
