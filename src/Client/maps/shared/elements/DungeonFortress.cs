using FleetEngine;
using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>A fortress, or the core of a capital galaxy. An effect shows whether a legion holds it.</summary>
public sealed class DungeonFortress(SceneObject rootGO, DungeonMapElement record, DungeonElement config)
    : DungeonElementBase(rootGO, record, config, record.type)
{
    private readonly FortressEffect free = new("Captain_Skill_0101", rootGO.Transform);
    private readonly FortressEffect occupied = new("Captain_Skill_0102", rootGO.Transform);

    public bool IsOccupy() => DungeonMapElement?.fortress?.occupyLegionLogo is not null;

    public void CheckStatus()
    {
        occupied.Show(IsOccupy());
        free.Show(!IsOccupy());
    }

    public override void Destroy()
    {
        base.Destroy();
        free.Destroy();
        occupied.Destroy();
    }

    internal override void OnRecordChanged()
    {
        if (IsVisible)
        {
            CheckStatus();
        }
    }
}
