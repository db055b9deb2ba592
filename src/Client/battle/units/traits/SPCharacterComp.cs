using PB;

namespace FleetClient;

/// <summary>Traits of a ship, and the visual effects of traits and captains on it.</summary>
public sealed class SPCharacterComp(Spaceship ownerSP)
{
    private readonly List<SPCharacterItem> activeEffects = [];

    /// <summary>Shows the effects of a triggered trait on all affected ships.</summary>
    public void Trigger(CharacterTriggerData data)
    {
        var trait = ownerSP.SpaceshipRData.m_spaceshipCharacterPlanRDatas
            .Find(trait => trait.m_characterId == data.characterId);
        if (trait?.m_showEffectSetting.ElementAtOrDefault(data.effectIndex) is { } setting)
        {
            ShowEffectOnTargets(data, data.characterId, setting, null);
        }
    }

    /// <summary>Shows an effect, unless the same one is still playing.</summary>
    public void TriggetShowEffect(int sourceShipId, int characterId, int effectIndex, string[] showEffectSetting)
    {
        if (showEffectSetting.Length > 0
            && !activeEffects.Exists(effect => effect.IsSame(sourceShipId, characterId, effectIndex)))
        {
            activeEffects.Add(new SPCharacterItem(ownerSP, sourceShipId, characterId, effectIndex, showEffectSetting));
        }
    }

    public void Update()
    {
        for (var i = activeEffects.Count - 1; i >= 0; i--)
        {
            if (!activeEffects[i].IsPlaying())
            {
                activeEffects[i].Destroy();
                activeEffects.RemoveAt(i);
            }
        }
    }

    public void Destroy()
    {
        activeEffects.ForEach(static effect => effect.Destroy());
        activeEffects.Clear();
    }

    /// <summary>Shows an effect on the target ships. Stops at the first target that isn't a ship.</summary>
    /// <param name="onShown">Called for each ship.</param>
    internal static void ShowEffectOnTargets(
        CharacterTriggerData data, int characterId, string[] effectSetting, Action<Spaceship>? onShown)
    {
        foreach (var targetId in data.targetIds)
        {
            if (EntityManager.Instance.Get(targetId) is not Spaceship ship)
            {
                return;
            }

            ship.TriggerSPCharacterShowEffect(data.spaceshipId, characterId, data.effectIndex, effectSetting);
            onShown?.Invoke(ship);
        }
    }
}
