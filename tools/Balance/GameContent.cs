namespace Balance;

public static class GameContent
{
    /// <summary>Makes the game's data. Subjects name each other by id only, so their order is free.</summary>
    public static BalanceTree Make()
    {
        var tree = new BalanceTree();
        Calendar.AddTo(tree);
        Buildings.AddTo(tree);
        Nature.AddTo(tree);
        Enemies.AddTo(tree);
        Weapons.AddTo(tree);
        Survivors.AddTo(tree);
        Consumables.AddTo(tree);
        Nights.AddTo(tree);
        Missions.AddTo(tree);
        Quests.AddTo(tree);
        Rewards.AddTo(tree);
        Shops.AddTo(tree);
        Faces.AddTo(tree);
        Social.AddTo(tree);
        Clans.AddTo(tree);
        Guidance.AddTo(tree);
        Misc.AddTo(tree);

        // What follows reads the documents, so they have to be there by now.
        Seasons.AddTo(tree);
        tree.NewAccount = NewAccount.Make(tree, withTutorialNight: false);
        English.AddTo(tree);
        var days = new ReferencePlayer(tree).PlayAllDays();
        Nights.SetExpectations(tree, days);
        Villages.AddTo(tree, days);
        return tree;
    }
}
