using PB;

namespace FleetClient;

/// <summary>Traits of a ship, and the visual effects of traits and captains on it.</summary>
public sealed class SPCharacterComp(Spaceship ownerSP)
{
    private readonly List<SPCharacterItem> items = [];

    /// <summary>Shows the effects of a triggered trait on all affected ships.</summary>
    public void Trigger(CharacterTriggerData data)
    {
        var trait = ownerSP.SpaceshipRData.m_spaceshipCharacterPlanRDatas
            .Find(trait => trait.m_characterId == data.characterId);
        if (trait?.m_showEffectSetting.ElementAtOrDefault(data.effectIndex) is { } setting)
        {
            ShowOnTargets(data, data.characterId, setting, null);
        }
    }

    /// <summary>Shows an effect, unless the same one is still playing.</summary>
    public void TriggetShowEffect(int sourceSPEI, int characterId, int effectIndex, string[] showEffectSetting)
    {
        if (showEffectSetting.Length > 0 && !items.Exists(item => item.IsSame(sourceSPEI, characterId, effectIndex)))
        {
            items.Add(new SPCharacterItem(ownerSP, sourceSPEI, characterId, effectIndex, showEffectSetting));
        }
    }

    public void Update()
    {
        for (var i = items.Count - 1; i >= 0; i--)
        {
            if (!items[i].IsPlaying())
            {
                items[i].Destroy();
                items.RemoveAt(i);
            }
        }
    }

    public void Destroy()
    {
        items.ForEach(static item => item.Destroy());
        items.Clear();
    }

    /// <summary>Shows an effect on the target ships. Stops at the first target that isn't a ship.</summary>
    /// <param name="shown">Called for each ship.</param>
    internal static void ShowOnTargets(
        CharacterTriggerData data, int characterId, string[] setting, Action<Spaceship>? shown)
    {
        foreach (var target in data.targetIds)
        {
            if (EntityManager.Instance.Get(target) is not Spaceship ship)
            {
                return;
            }

            ship.TriggerSPCharacterShowEffect(data.spaceshipId, characterId, data.effectIndex, setting);
            shown?.Invoke(ship);
        }
    }
}
