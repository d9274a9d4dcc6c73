/*
 * Checks the record of which items a player has seen, first through the static ParleySeenItems and
 * then through databases opened on a file. Marks can be set in memory alone, and a later save
 * writes them all. A new database on the same path shows what really reached the disk.
 */
namespace Parley.Tests;

public class ParleySeenItemsTests
{
    const string Type = ParleySeenItemTypes.CampaignShowcaseData;

    [Fact]
    public void WhatWasSeenIsRememberedOnceItIsSaved()
    {
        using var run = new ParleyRun();
        var campaigns = run.Ask<List<ParleyCampaignShowcaseData>>(done =>
            run.Connect.RequestCampaignShowcase((found, _, _) => done(found!))
        );
        // An empty list counts as not seen, although "all of none" might suggest the opposite.
        Assert.False(ParleySeenItems.HaveAllShowcaseCampaignsBeenSeen([]));

        foreach (var campaign in campaigns)
            ParleySeenItems.SetSeenWithoutSavingToDisk(Type, campaign.id, seen: true);
        // A null id is accepted without an exception and leaves no trace in the saved file.
        ParleySeenItems.SetSeenWithoutSavingToDisk(Type, null, seen: true);
        Assert.True(ParleySeenItems.HaveAllShowcaseCampaignsBeenSeen(campaigns));

        var file = Path.Combine(EngineApplication.DataFolder, "ParleySeenItemDatabase.idb");
        Assert.False(File.Exists(file));
        // Saving one mark writes the whole database, so the marks that were only in memory reach
        // the file too.
        ParleySeenItems.SetSeenAndSaveToDisk(Type, "TestCampaign_0", seen: false);
        Assert.Equal(
            """{"CampaignShowcaseData":{"TestCampaign_0":false,"TestCampaign_1":true,"TestCampaign_2":true}}""",
            File.ReadAllText(file)
        );
        var later = new ParleySeenItemDatabase(file);
        Assert.Equal(
            (false, true),
            (later.HasBeenSeen(Type, "TestCampaign_0"), later.HasBeenSeen(Type, "TestCampaign_1"))
        );
    }

    /// <summary>
    /// "{" isn't valid JSON and logs an error. "[]" can be parsed but isn't an object, and is
    /// passed over silently. Either way the database starts empty and can be saved again.
    /// </summary>
    [Theory]
    [InlineData("{", 1)]
    [InlineData("[]", 0)]
    public void ADamagedFileCountsAsEmpty(string content, int errors)
    {
        using var run = new ParleyRun();
        var file = Path.Combine(EngineApplication.DataFolder, "items.idb");
        File.WriteAllText(file, content);

        var database = new ParleySeenItemDatabase(file);
        Assert.False(database.HasBeenSeen(Type, "a"));
        Assert.Equal(errors, run.Host.Log.Errors.Count);
        database.SetSeenAndSaveToDisk(Type, "a", seen: true);
        Assert.True(new ParleySeenItemDatabase(file).HasBeenSeen(Type, "a"));
    }
}
