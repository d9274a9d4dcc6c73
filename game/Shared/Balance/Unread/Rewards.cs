/*
 * Pairs the id of a bag with a whole-number weight.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public partial class BonusBagIdWithWeight
{
    public TemplateId bag;
    public int weight;
}
