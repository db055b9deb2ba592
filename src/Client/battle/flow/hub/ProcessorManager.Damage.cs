/*
 * Carries out replies about collisions, buff damage and special damage. Each handler looks up the
 * target with Find, skips it if it is gone or of another kind, and writes the new hit points,
 * which are remaining values and not losses. Damage numbers leave through TriggerAddDamage and
 * loss notes through ShowLossNote, both as battle events. Elements go to Hit, which the hit
 * results use too.
 */
using System.Numerics;
using PB;

namespace FleetClient;

// Applies damage from collisions, buffs and traits, and shows it to the player.
public sealed partial class ProcessorManager
{
    private const string EnemyNameFormat = "<color=#FF7D00>{0}</color>";
    private const string OwnNameFormat = "<color=#2C81E1>{0}</color>";
    /// <summary>
    /// Wraps the whole note, while the two formats above wrap only the ship name inside it.
    /// </summary>
    private const string OwnLossFormat = "<color=#FF5A3C>{0}</color>";

    public void S2CFightShipCollide(S2CFightShipCollide reply)
    {
        foreach (var collision in reply.result)
        {
            if (Find(collision.pShipId) is not Spaceship ship)
            {
                continue;
            }

            // A ship that has already left its normal state isn't sent into Dying again and gets
            // no second note. If several ships die in one reply, the last one remains the camera
            // target.
            if (collision.pIsDead && ship.IsInNormalState())
            {
                BattleRDataManager.Instance.BattleOverCameraTargetSPEI = ship.EntityId;
                ship.ChangeState(SpaceshipStateIdEnum.Dying, ship.IsJumping);
                ShowLossNote(ship, collision.iShipId, TextIdDefine.Id_ProcessorManager_Text_0);
            }

            // Runs for dead ships too, so that their hit points reach the final values.
            ApplyCollisionDamage(ship, collision.pDamage);
        }
    }

    public void S2CFightElementCollide(S2CFightElementCollide reply)
    {
        foreach (var collision in reply.result)
        {
            // Collision type and entity class must both fit. Other pairs, and targets that are
            // gone, are ignored.
            switch (collision.pCollisionType, Find(collision.pEntityId))
            {
                case (CollisionType.CT_ShipPart or CollisionType.CT_Shield, Spaceship ship):
                    if (collision.pIsDead)
                    {
                        HandleSPDead(ship, collision.iEntityId);
                    }

                    ApplyCollisionDamage(ship, collision.pDamage);
                    break;
                case (CollisionType.CT_Element, Aerolite element):
                    // Only the first entry counts for an element. Without one, its ElementHp
                    // attribute is used as the remaining value.
                    Hit(element, collision.pIsDead, collision.pDamage.FirstOrDefault()?.value
                        ?? element.GetAttribute(AttributeTypeEnum.ElementHp));
                    break;
            }
        }
    }

    public void S2CBuffDamage(S2CBuffDamage reply)
    {
        foreach (var damage in reply.buffDamage)
        {
            if (Find(damage.targetId) is not Spaceship ship)
            {
                continue;
            }

            // The same number is read as an attribute type here and as a hit point type below, so
            // both enums must agree on hit points.
            var type = (AttributeTypeEnum)damage.attrId;
            if (type == AttributeTypeEnum.SP_Energy)
            {
                ship.SetCurEnergy(damage.attrValue);
            }
            else if (type == AttributeTypeEnum.SP_StructureHp)
            {
                // The number shows the loss (damage), while attrValue further down is what
                // remains. Armor loss from buffs shows no number.
                TriggerAddDamage(ship.EntityId, damage.damage, DamageMsgEffectEnum.Common, Vector3.Zero, false);
                if (damage.isDead)
                {
                    Fights.StatisticsManager.Instance.AddKillByEffect(damage.attackerId);
                    HandleSPDead(ship, damage.attackerId);
                }
            }

            // Needs consecutive armor values in the enum. Buff damage to armor is the only case in
            // this class part that passes true to SetCurHp.
            var isArmor = type is >= AttributeTypeEnum.SP_ArmorHpHead and <= AttributeTypeEnum.SP_ArmorHpRight;
            ship.SetCurHp((SPHpTypeEnum)damage.attrId, damage.attrValue, isArmor);
        }
    }

    public void S2CSpecialDamage(S2CSpecialDamage reply)
    {
        // Shows no damage number and counts no kill; only the note and the new hit points follow.
        foreach (var damage in reply.damageData)
        {
            if (Find(damage.entityId) is Spaceship ship)
            {
                if (damage.isDead)
                {
                    HandleSPDead(ship, damage.attackerId);
                }

                ship.SetCurHp((SPHpTypeEnum)damage.attrId, damage.attrValue, false);
            }
        }
    }

    /// <summary>Shows a damage number. Ignores values below 1.</summary>
    public void TriggerAddDamage(
        int ownerId, int changeValue, DamageMsgEffectEnum damageMsgType, Vector3 hitRelativePos, bool isRestrict)
    {
        if (changeValue > 0)
        {
            var data = DamageDataPool.Instance.Get(ownerId, changeValue, damageMsgType, hitRelativePos, isRestrict);
            BattleEvents.Damage.Raise(data);
            // The object goes back to the pool right after the event, so listeners must copy what
            // they need and not keep it.
            DamageDataPool.Instance.Release(data);
        }
    }

    /// <summary>
    /// Shows a note about a destroyed ship and its side. Only ships and their drones count as attackers.
    /// </summary>
    public void HandleSPDead(Spaceship targetSP, int attackerId) =>
        ShowLossNote(targetSP, attackerId, TextIdDefine.Id_ProcessorManager_Text_1);

    private static void ShowLossNote(Spaceship ship, int attackerId, int textId)
    {
        var attacker = EntityManager.Instance.Get(attackerId);
        if (attacker is Drone drone)
        {
            // Credits the drone's owner. If the owner can't be found, the next check fails and no
            // note appears.
            attacker = EntityManager.Instance.Get(drone.m_parentEI);
        }

        if (attacker is Spaceship)
        {
            var isEnemy = ship.m_campId == BattleRDataManager.Instance.m_enemyCampId;
            var shipName = ship.SpaceshipRData.m_shipName;
            // Ships that are neither hostile nor the player's own keep the bare name. For those of
            // another player, the player's name is put before the note below.
            if (isEnemy || ship.IsBelongToMainViewRole())
            {
                shipName = LanguageManager.Instance.GetText(
                    isEnemy ? TextIdDefine.Id_ProcessorManager_Text_3 : TextIdDefine.Id_ProcessorManager_Text_2, shipName);
            }

            // The name gets its color before it is inserted, so it keeps it inside the outer one:
            // an own ship's name stays 2C81E1 within a note in FF5A3C.
            var text = LanguageManager.Instance.GetText(
                textId, string.Format(isEnemy ? EnemyNameFormat : OwnNameFormat, shipName));
            if (ship.IsOwnSide())
            {
                text = string.Format(OwnLossFormat, text);
            }

            // An ally's fleet may contain the same classes as the player's.
            var allyName = ship.IsOwnSide() && ship.m_roleType == RoleTypeEnum.OtherPlayer
                ? BattlePlayerManager.Instance.GetBattlePlayer(ship.m_roleId)?.GetRoleName() : null;
            BattleEvents.NoteAdded.Raise(
                BattleNoteTypeEnum.Defeat, string.IsNullOrEmpty(allyName) ? text : $"{allyName} · {text}");
        }
    }

    private void ApplyCollisionDamage(Spaceship ship, List<CollideDamage> damages)
    {
        foreach (var damage in damages)
        {
            var type = (SPHpTypeEnum)damage.id;
            ship.SetCurHp(type, damage.value, false);
            // Armor damage changes the hit points silently. With value 400 and damage 50, a shield
            // is set to 400 and the number shown is 50.
            if (type is SPHpTypeEnum.Shield or SPHpTypeEnum.StructureHp)
            {
                TriggerAddDamage(ship.EntityId, damage.damage, DamageMsgEffectEnum.Common, Vector3.Zero, false);
            }
        }
    }
}
