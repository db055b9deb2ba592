/*
 * Applies replies that bring in ships, place them, change their data or take them out of battle.
 * Handlers that get entity ids of ships look them up with Find and skip those that don't belong to
 * a Spaceship, so one unknown id doesn't stop the rest of a reply. S2CFightPlayerExit starts from
 * role ids instead and asks SPManager for their ships. S2CFightShowEntities adds ships first and
 * then lets ShowArrivalNotes announce them.
 */
using Orv;
using PB;

namespace FleetClient;

// Applies replies about ships that arrive, leave or change.
public sealed partial class ProcessorManager
{
    /// <summary>
    /// Speeds arrive in 1/10000, so 25000 becomes 2.5. The float type keeps the fraction in the
    /// division.
    /// </summary>
    private const float SpeedScale = 10000f;

    /// <summary>Adds announced ships, whatever their visibility in the message.</summary>
    public void S2CFightShowEntities(S2CFightShowEntities reply)
    {
        // Needed for the local judge, whose EntitiesShown event reaches this method without the
        // filter of ListenUntilEnd.
        if (IsEnding)
        {
            return;
        }

        foreach (var entity in reply.entityVisibility)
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

        // Runs after the loop because the ids are looked up again, which finds only ships that
        // have been added. Ids of elements are passed too, but fail the Spaceship check there. One
        // call for the whole reply keeps the enemy note to one.
        ShowArrivalNotes(reply.entityVisibility.Select(static entity => entity.entityId));
    }

    public void S2CFightUpdateEntities(S2CFightUpdateEntities reply)
    {
        foreach (var entity in reply.entityData)
        {
            if (Find(entity.entityId) is Spaceship ship)
            {
                ship.RecoverBuffEffect(entity.buffs);
                ship.RefreshAttribute(entity.attrs);
            }
        }
    }

    public void S2CTriggerCharacter(S2CTriggerCharacter reply)
    {
        foreach (var trigger in reply.data)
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

    /// <summary>
    /// A shield without base data is looked up as entity 0. The cast brings ownerId to the int that
    /// Find takes.
    /// </summary>
    public void S2CTurnOnShield(S2CTurnOnShield reply)
    {
        foreach (var shield in reply.shield)
        {
            (Find((int)(shield.@base?.ownerId ?? 0)) as Spaceship)?.ForceOpenShield(shield);
        }
    }

    public void S2CDroneFly(S2CDroneFly reply)
    {
        foreach (var droneId in reply.droneId)
        {
            MonoBridge.Instance.DroneFlyAwayCB(droneId);
        }
    }

    private static void S2CFightEmbattle(S2CFightEmbattle reply)
    {
        foreach (var shipPosition in reply.ship)
        {
            if (Find(shipPosition.entityId) is Spaceship ship)
            {
                ship.Position = PositionHelper.ToVector3(shipPosition.pos);
                ship.RootTran?.Forward = PositionHelper.ToVector3(shipPosition.dir);
                // Raised after position and heading are set, so listeners see the new placement,
                // and only for ships that were found.
                BattleEvents.ShipDeployed.Raise(shipPosition.entityId);
            }
        }
    }

    /// <summary>Applies positions of other players' ships in battles with several players.</summary>
    private static void S2CFightUpRapidData(S2CFightUpRapidData reply)
    {
        var battleData = BattleRDataManager.Instance;
        if (!battleData.IsInBattleType(FightType.Arena) && !battleData.IsInBattleType(FightType.Multiverse))
        {
            return;
        }

        foreach (var data in reply.rapidData)
        {
            // Ships whose role passes IsMainViwe are left out, so the reply doesn't overwrite
            // their position, heading and speed.
            if (Find(data.entityId) is Spaceship ship && !battleData.IsMainViwe(ship.m_roleId))
            {
                ship.SetSyncData(
                    PositionHelper.ToVector3(data.pos), PositionHelper.ToVector3(data.dir), data.speed / SpeedScale);
            }
        }
    }

    /// <summary>
    /// In online battles the setting changes only here, when the server answers. Offline,
    /// C2SSelfDiscipline calls the same SPManager method directly.
    /// </summary>
    private static void S2CSelfDiscipline(S2CSelfDiscipline reply) =>
        SPManager.Instance.SetIsAutoTriggerTacticalDevice(reply.spaceshipId, reply.selfDiscipline);

    private static void S2CInterruptRetreat(S2CInterruptRetreat reply)
    {
        reply.entityIds.ForEach(static id => (Find(id) as Spaceship)?.InterruptRetreat());
        // Raised once per reply, after all its ships were handled, even if none of them was found.
        BattleEvents.RetreatInterrupted.Raise();
    }

    private static void S2CForceRetreat(S2CForceRetreat reply) => reply.entityIds.ForEach(static id =>
        (Find(id) as Spaceship)?.ChangeState(SpaceshipStateIdEnum.Retreating, true));

    private static void S2CFightPlayerExit(S2CFightPlayerExit reply)
    {
        // A role for which GetSPs returns null adds no ships.
        foreach (var ship in reply.roleId.SelectMany(static roleId => SPManager.Instance.GetSPs((long)roleId) ?? []))
        {
            // Skips the Retreating state that S2CForceRetreat uses: the ships count as gone at
            // once and are hidden.
            ship.ChangeState(SpaceshipStateIdEnum.RetreatSuccess, true);
            ship.Show(false);
        }
    }

    /// <summary>Shows notes about arriving ships: one for all enemies, and one for each friendly ship.</summary>
    internal static void ShowArrivalNotes(IEnumerable<int> entityIds)
    {
        var hasEnemies = false;
        foreach (var entityId in entityIds)
        {
            // Only ships in the Entrance state count as arriving, so naming a ship that is already
            // fighting causes no note.
            if (Find(entityId) is not Spaceship ship
                || !ship.IsInState(SpaceshipStateIdEnum.Entrance))
            {
                continue;
            }

            // Any camp other than m_enemyCampId counts as friendly. Three enemies and two friends
            // give two Support notes in the loop, then a single NewEnemy note after it.
            if (ship.m_campId == BattleRDataManager.Instance.m_enemyCampId)
            {
                hasEnemies = true;
            }
            else
            {
                BattleEvents.NoteAdded.Raise(BattleNoteTypeEnum.Support, LanguageManager.Instance.GetText(
                    TextIdDefine.Id_SupportNotes_Text_0, ship.SpaceshipRData.m_shipName));
            }
        }

        if (hasEnemies)
        {
            BattleEvents.NoteAdded.Raise(BattleNoteTypeEnum.NewEnemy, "");
        }
    }
}
