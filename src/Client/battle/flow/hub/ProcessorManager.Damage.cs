using System.Numerics;
using PB;

namespace FleetClient;

// Applies damage from collisions, buffs and traits, and shows it to the player.
public sealed partial class ProcessorManager
{
    private const string EnemyName = "<color=#FF7D00>{0}</color>";
    private const string OwnName = "<color=#2C81E1>{0}</color>";
    private const string OwnLoss = "<color=#FF5A3C>{0}</color>";

    public void S2CFightShipCollide(S2CFightShipCollide answer)
    {
        foreach (var collision in answer.result)
        {
            if (Find(collision.pShipId) is not Spaceship ship)
            {
                continue;
            }

            if (collision.pIsDead && ship.IsInNormalState())
            {
                BattleRDataManager.Instance.BattleOverCameraTargetSPEI = ship.EntityId;
                ship.ChangeState(SpaceshipStateIdEnum.Dying, ship.IsJumping);
                TellLoss(ship, collision.iShipId, TextIdDefine.Id_ProcessorManager_Text_0);
            }

            Take(ship, collision.pDamage);
        }
    }

    public void S2CFightElementCollide(S2CFightElementCollide answer)
    {
        foreach (var collision in answer.result)
        {
            switch (collision.pCollisionType, Find(collision.pEntityId))
            {
                case (CollisionType.CT_ShipPart or CollisionType.CT_Shield, Spaceship ship):
                    if (collision.pIsDead)
                    {
                        HandleSPDead(ship, collision.iEntityId);
                    }

                    Take(ship, collision.pDamage);
                    break;
                case (CollisionType.CT_Element, Aerolite element):
                    Hit(element, collision.pIsDead, collision.pDamage.FirstOrDefault()?.value
                        ?? element.GetAttribute(AttributeTypeEnum.ElementHp));
                    break;
            }
        }
    }

    public void S2CBuffDamage(S2CBuffDamage answer)
    {
        foreach (var hurt in answer.buffDamage)
        {
            if (Find(hurt.targetId) is not Spaceship ship)
            {
                continue;
            }

            var type = (AttributeTypeEnum)hurt.attrId;
            if (type == AttributeTypeEnum.SP_Energy)
            {
                ship.SetCurEnergy(hurt.attrValue);
            }
            else if (type == AttributeTypeEnum.SP_StructureHp)
            {
                TriggerAddDamage(ship.EntityId, hurt.damage, DamageMsgEffectEnum.Common, Vector3.Zero, false);
                if (hurt.isDead)
                {
                    Fights.StatisticsManager.Instance.CountLateKill(hurt.attackerId);
                    HandleSPDead(ship, hurt.attackerId);
                }
            }

            var isArmor = type is >= AttributeTypeEnum.SP_ArmorHpHead and <= AttributeTypeEnum.SP_ArmorHpRight;
            ship.SetCurHp((SPHpTypeEnum)hurt.attrId, hurt.attrValue, isArmor);
        }
    }

    public void S2CSpecialDamage(S2CSpecialDamage answer)
    {
        foreach (var hurt in answer.damageData)
        {
            if (Find(hurt.entityId) is Spaceship ship)
            {
                if (hurt.isDead)
                {
                    HandleSPDead(ship, hurt.attackerId);
                }

                ship.SetCurHp((SPHpTypeEnum)hurt.attrId, hurt.attrValue, false);
            }
        }
    }

    /// <summary>Shows a damage number. Ignores values below 1.</summary>
    public void TriggerAddDamage(
        int ownerEI, int changeValue, DamageMsgEffectEnum damageMsgType, Vector3 hitRelativePos, bool isRestrict)
    {
        if (changeValue > 0)
        {
            var data = DamageDataPool.Instance.Get(ownerEI, changeValue, damageMsgType, hitRelativePos, isRestrict);
            BattleEvents.Damage.Raise(data);
            DamageDataPool.Instance.Release(data);
        }
    }

    /// <summary>
    /// Shows a note about a destroyed ship and its attacker. Only ships and their drones count as attackers.
    /// </summary>
    public void HandleSPDead(Spaceship targetSP, int attackerEI) =>
        TellLoss(targetSP, attackerEI, TextIdDefine.Id_ProcessorManager_Text_1);

    private static void TellLoss(Spaceship ship, int attackerEI, int textId)
    {
        var attacker = EntityManager.Instance.Get(attackerEI);
        if (attacker is Drone drone)
        {
            attacker = EntityManager.Instance.Get(drone.m_parentEI);
        }

        if (attacker is Spaceship)
        {
            var name = string.Format(
                ship.m_campId == BattleRDataManager.Instance.m_enemyCampId ? EnemyName : OwnName,
                ship.SpaceshipRData.m_shipName);
            var text = LanguageManager.Instance.GetText(textId, name);
            if (ship.IsOwnSide())
            {
                text = string.Format(OwnLoss, text);
            }

            // An ally's fleet may contain the same classes as the player's.
            var ally = ship.IsOwnSide() && ship.m_roleType == RoleTypeEnum.OtherPlayer
                ? BattlePlayerManager.Instance.GetBattlePlayer(ship.m_roleId)?.GetRoleName() : null;
            BattleEvents.Note.Raise(BattleNoteTypeEnum.Defeat, string.IsNullOrEmpty(ally) ? text : $"{ally} · {text}");
        }
    }

    private void Take(Spaceship ship, List<CollideDamage> damages)
    {
        foreach (var damage in damages)
        {
            var type = (SPHpTypeEnum)damage.id;
            ship.SetCurHp(type, damage.value, false);
            if (type is SPHpTypeEnum.Shield or SPHpTypeEnum.StructureHp)
            {
                TriggerAddDamage(ship.EntityId, damage.damage, DamageMsgEffectEnum.Common, Vector3.Zero, false);
            }
        }
    }
}
