/*
 * Writes a battle as indented text: a header, the battlefield's border, both sides with their
 * players, the ships, the groups of later enemies and finally the battle's elements. The public
 * Print walks through the data in this order and leaves the details to its private overloads for
 * sides and ships. Nothing is changed in the battle data, and the writer stays open for the
 * caller.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Inspect.Battles;

/// <summary>Prints the data of a battle in readable form.</summary>
internal sealed class BattlePrinter(TextWriter output)
{
    public void Print(BattleRDataManager battleData)
    {
        // The battle data must be loaded before this call: ShowBattleCommand prints only after
        // Init has returned true.
        var battle = battleData.m_battleRData!;
        var border = battle.m_bfBorderData;
        output.WriteLine(
            $"{battle.m_battleId} {battle.m_battleName}: {battle.m_battleType}, {battle.m_battleNetType}, "
            + $"{battle.m_battleTime} s, {string.Join(" or ", battle.m_sceneRNs)}");
        output.WriteLine($"  border {border.Down} to {border.Up}, {border.Right} to {border.Left}");
        Print("own side", battleData.m_ownSideCampId, battle.m_osEmbattleData, battleData.m_ownSideFPs);
        Print("enemy", battleData.m_enemyCampId, battle.m_enemyEmbattleData, battleData.m_enemyFPs);
        battle.m_playerSPRDatas.ForEach(Print);
        // Enemy ships and enemy groups may be null and are then left out, while the player's ships
        // must be present.
        battle.m_enemySPRDatas?.ForEach(Print);
        foreach (var (id, group) in battle.m_bERDataDicByGI ?? [])
        {
            // The first ship speaks for the whole group, so a group must not be empty. In each
            // condition the first number is printed as the name of its type and the others as
            // plain ids: [type, 5, 6] becomes the type's name followed by "5 6".
            output.WriteLine($"group {id}, {DescribeCondition(group[0])}");
            foreach (var ship in group)
            {
                // A ship of a group may lack its full record. Its id and position from the group's
                // entry are printed instead, so that it still shows up in the list.
                if (ship.m_spaceshipRData is { } record)
                {
                    Print(record);
                }
                else
                {
                    output.WriteLine($"  {ship.m_spaceshipId} at {FormatPosition(ship.m_spaceshipPosition)}, not in the message");
                }
            }
        }

        foreach (var element in battle.m_elementRDatas)
        {
            output.WriteLine(
                $"{element.m_entityId} {element.m_skillRN} at {FormatPosition(element.m_startPos)} to "
                    + $"{FormatPosition(element.m_moveDir)}, "
                + $"{element.m_generateTime:0.#} s");
        }
    }

    /// <summary>
    /// A player without base data compares as false here, just like one with role id 0, so both are
    /// printed as the computer.
    /// </summary>
    private void Print(string side, int campId, EmbattleData area, List<PB.FightPlayer> players) => output.WriteLine(
        $"  {side} (camp {campId}) from {FormatPosition(area.Pos)}: "
        + string.Join(", ", players.Select(static player =>
            player.@base?.roleId > 0
                ? $"{TranslatedText.ResolveTranslations(player.@base.roleName ?? "")} ({player.@base.roleId})"
                : "the computer")));

    private void Print(SpaceshipRData ship)
    {
        output.WriteLine(
            $"  {ship.m_entityId} {ship.m_shipName} ({ship.m_mainType}, {ship.m_roleType}) at {FormatPosition(ship.m_initPos)} "
            + $"to {FormatPosition(ship.m_initDir)}{(ship.m_isVisible ? "" : ", hidden")}");
        // The captain is "none" if the captain list, its first entry's table data or the name is
        // null. A list that isn't null needs at least one entry.
        output.WriteLine(
            $"      hull {ship.m_structureCurHp}/{ship.m_structureMaxHp}, shield {ship.m_shieldCurHp}, "
            + $"{ship.m_fightMuzzles.Count} muzzles, captain {ship.m_captainRDatas?[0].m_captainTData?.m_captainName ?? "none"}");
        foreach (var device in ship.m_deviceRDatas)
        {
            output.WriteLine(
                $"      {device.m_entityId} {device.m_name} ({device.m_deviceType}, {device.m_subType}), "
                + $"damage {device.m_damage1} to {device.m_damage2}");
        }
    }

    /// <summary>Condition under which a group of ships appears, with the ids from the table.</summary>
    private static string DescribeCondition(BattleEnemyRData ship) => ship.m_enterConditionDetail.Count == 0
        ? "there from the beginning"
        : $"waits for {ship.m_enterConditionType} of "
            + string.Join("; ", ship.m_enterConditionDetail.Select(static condition =>
                $"{(NpcSPEquipCondTypeEnum)condition[0]} {string.Join(" ", condition.Skip(1))}"));

    /// <summary>
    /// Keeps at most one decimal and drops a trailing zero: 12.34 becomes 12.3, and 5.0 becomes 5.
    /// </summary>
    private static string FormatPosition(Vector3 pos) => $"({pos.X:0.#}, {pos.Y:0.#}, {pos.Z:0.#})";
}
