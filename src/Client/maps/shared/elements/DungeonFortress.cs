/*
 * Shows one of two effects, chosen by whether the fortress data carries a legion logo, and chooses
 * again whenever the data changes.
 */
using FleetEngine;
using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>A fortress, or the core of a capital galaxy. An effect shows whether a legion holds it.</summary>
public sealed class DungeonFortress(SceneObject rootGO, DungeonMapElement record, DungeonElement config)
    : DungeonElementBase(rootGO, record, config, record.type)
{
    private readonly FortressEffect freeEffect = new("Captain_Skill_0101", rootGO.Transform);
    private readonly FortressEffect occupiedEffect = new("Captain_Skill_0102", rootGO.Transform);

    /// <summary>
    /// Also false once Destroy has cleared the data.
    /// </summary>
    public bool IsOccupy() => DungeonMapElement?.fortress?.occupyLegionLogo is not null;

    public void CheckStatus()
    {
        occupiedEffect.SetVisible(IsOccupy());
        freeEffect.SetVisible(!IsOccupy());
    }

    public override void Destroy()
    {
        base.Destroy();
        freeEffect.Destroy();
        occupiedEffect.Destroy();
    }

    internal override void OnDataChanged()
    {
        // Data can change before Visible has run; the effects stay untouched until then.
        if (IsVisible)
        {
            CheckStatus();
        }
    }
}
