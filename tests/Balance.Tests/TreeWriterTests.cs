/*
 * Writes the balance tree to a temporary folder and reads it back through BalanceFolder, as a
 * round trip. It also checks how little a second write touches and what the hash covers.
 */
namespace Balance.Tests;

public sealed class TreeWriterTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("balance").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void TheGameReadsBackWhatWasWritten()
    {
        TreeWriter.Write(Shipped.Tree, folder);
        var source = new BalanceFolder(folder);

        Assert.Equal(Shipped.Tree.Documents.Count(), source.GetAllIds().Length);
        Assert.All(Shipped.Tree.Documents, document =>
        {
            var text = File.ReadAllText(Path.Combine(folder, BalanceFolder.AssetPathOf(new(document.id))));
            // Reads with the document's own type, and strict also refuses members that have been
            // added.
            Assert.Equivalent(document, Json.DeserializeFast(text, document.GetType()), strict: true);
        });
        Assert.Equal(Json.Serialize(Shipped.Tree.NewAccount.Player), Json.Serialize(source.ReadNewPlayer()));
        Assert.Equal(Json.Serialize(Shipped.Tree.NewAccount.Village), Json.Serialize(source.ReadNewVillage()));
    }

    [Fact]
    public void WritesOnlyWhatChanged()
    {
        TreeWriter.Write(Shipped.Tree, folder);
        var hash = new BalanceFolder(folder).ReadHash();

        // The content is made afresh and still gives the same bytes, so nothing is written.
        Assert.Equal(0, TreeWriter.Write(GameContent.Make(), folder));

        var reworded = Shipped.Tree;
        reworded.Texts["power_low"] = "Grim";
        Assert.Equal(2, TreeWriter.Write(reworded, folder)); // German has no words for it, and shows the English ones
        // Texts don't count towards the hash, but the balance values changed below do.
        Assert.Equal(hash, new BalanceFolder(folder).ReadHash());

        var changed = Shipped.With<UnitBalanceValues>(Id.Unit("Dog_Default"), dog => dog.health++);
        changed.Remove(FixedIds.Raid);
        TreeWriter.Write(changed, folder);
        Assert.NotEqual(hash, new BalanceFolder(folder).ReadHash());
        // A document taken out of the tree must vanish from the folder too, or the game would go
        // on reading the old one.
        Assert.Null(new BalanceFolder(folder).Get<RaidBalanceData>(FixedIds.Raid));
    }
}
