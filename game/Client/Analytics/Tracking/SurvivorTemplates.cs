namespace Wrenfield.Dunmarrow.Diorama.Interface;

static class SurvivorTemplates
{
    /// <summary>The templates of those who were sent. An empty place and a survivor who is gone have none.</summary>
    public static TemplateId[] GetKnownTemplates(
        this ISurvivorService survivors,
        CoreContext core,
        MetaContext meta,
        IEnumerable<SurvivorId> ids
    ) =>
        [
            .. ids.Where(id => !id.IsEmpty())
                .Select(id => survivors.GetTemplateForId(core, meta, id))
                .Where(template => !template.IsEmpty()),
        ];
}
