using Orv;
using PB;

namespace FleetClient;

// Applies replies about ships that arrive, leave or change.
public sealed partial class ProcessorManager
{
    private const float SpeedScale = 10000f;

    /// <summary>Adds announced ships, whatever their visibility in the message.</summary>
    public void S2CFightShowEntities(S2CFightShowEntities answer)
    {
        if (IsEnding)
        {
            return;
        }

        foreach (var entity in answer.entityVisibility)
        {
            if (entity.entityType == EntityType.Orv_Spaceship)
            {
                SPManager.Instance.AddSP(entity.entityId);
            }
            else if (entity is { entityType: EntityType.Orv_Element, visible: true })
            {
                ElementManager.Instance.Add(entity.entityId);
            }
        }

        TellArrivals(answer.entityVisibility.Select(static entity => entity.entityId));
    }

    public void S2CFightUpdateEntities(S2CFightUpdateEntities answer)
    {
        foreach (var entity in answer.entityData)
        {
            if (Find(entity.entityId) is Spaceship ship)
            {
                ship.RecoverBuffEffect(entity.buffs);
                ship.RefreshAttribute(entity.attrs);
            }
        }
    }

    public void S2CTriggerCharacter(S2CTriggerCharacter answer)
    {
        foreach (var trigger in answer.data)
        {
            var ship = Find(trigger.spaceshipId) as Spaceship;
            if (trigger.type == CharacterType.CAPTAIN_CHARACTER)
            {
                ship?.TriggerCaptainSkill(trigger);
            }
            else if (trigger.type == CharacterType.SPACESHIP_CHARACTER)
            {
                ship?.TriggerSPCharacter(trigger);
            }
        }
    }

    public void S2CTurnOnShield(S2CTurnOnShield answer)
    {
        foreach (var shield in answer.shield)
        {
            (Find((int)(shield.@base?.ownerId ?? 0)) as Spaceship)?.ForceOpenShield(shield);
        }
    }

    public void S2CDroneFly(S2CDroneFly answer)
    {
        foreach (var droneId in answer.droneId)
        {
            MonoBridge.Instance.DroneFlyAwayCB(droneId);
        }
    }

    private static void S2CFightEmbattle(S2CFightEmbattle answer)
    {
        foreach (var place in answer.ship)
        {
            if (Find(place.entityId) is Spaceship ship)
            {
                ship.Position = PositionHelper.ToVector3(place.pos);
                ship.RootTran?.Forward = PositionHelper.ToVector3(place.dir);
                BattleEvents.ShipDrawnUp.Raise(place.entityId);
            }
        }
    }

    /// <summary>Applies positions of other players' ships in battles with several players.</summary>
    private static void S2CFightUpRapidData(S2CFightUpRapidData answer)
    {
        var records = BattleRDataManager.Instance;
        if (!records.IsInBattleType(FightType.Arena) && !records.IsInBattleType(FightType.Multiverse))
        {
            return;
        }

        foreach (var data in answer.rapidData)
        {
            if (Find(data.entityId) is Spaceship ship && !records.IsMainViwe(ship.m_roleId))
            {
                ship.SetSyncData(
                    PositionHelper.ToVector3(data.pos), PositionHelper.ToVector3(data.dir), data.speed / SpeedScale);
            }
        }
    }

    private static void S2CSelfDiscipline(S2CSelfDiscipline answer) =>
        SPManager.Instance.SetIsAutoTriggerTacticalDevice(answer.spaceshipId, answer.selfDiscipline);

    private static void S2CInterruptRetreat(S2CInterruptRetreat answer)
    {
        answer.entityIds.ForEach(static id => (Find(id) as Spaceship)?.InterruptRetreat());
        BattleEvents.RetreatInterrupted.Raise();
    }

    private static void S2CForceRetreat(S2CForceRetreat answer) => answer.entityIds.ForEach(static id =>
        (Find(id) as Spaceship)?.ChangeState(SpaceshipStateIdEnum.Retreating, true));

    private static void S2CFightPlayerExit(S2CFightPlayerExit answer)
    {
        foreach (var ship in answer.roleId.SelectMany(static role => SPManager.Instance.GetSPs((long)role) ?? []))
        {
            ship.ChangeState(SpaceshipStateIdEnum.RetreatSuccess, true);
            ship.Show(false);
        }
    }

    /// <summary>Shows notes about arriving ships: one for all enemies, and one for each friendly ship.</summary>
    internal static void TellArrivals(IEnumerable<int> entityIds)
    {
        var hasEnemies = false;
        foreach (var entityId in entityIds)
        {
            if (Find(entityId) is not Spaceship ship
                || !ship.IsInState(SpaceshipStateIdEnum.Entrance))
            {
                continue;
            }

            if (ship.m_campId == BattleRDataManager.Instance.m_enemyCampId)
            {
                hasEnemies = true;
            }
            else
            {
                BattleEvents.Note.Raise(BattleNoteTypeEnum.Support, LanguageManager.Instance.GetText(
                    TextIdDefine.Id_SupportNotes_Text_0, ship.SpaceshipRData.m_shipName));
            }
        }

        if (hasEnemies)
        {
            BattleEvents.Note.Raise(BattleNoteTypeEnum.NewEnemy, "");
        }
    }
}
