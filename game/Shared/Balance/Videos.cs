/*
 * Holds the balance values for videos as nested rows: the root lists categories, and each category
 * lists its own videos.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public partial record struct BeaconNetworkBalanceValues
{
    public VideoCategoryBalanceValues[] videoCategories;
}

public partial record struct VideoCategoryBalanceValues
{
    public string categoryId;
    public VideoInfoBalanceValues[] videoInfos;
}

public partial record struct VideoInfoBalanceValues
{
    public string videoId;
    public string videoTitle;
}
