/*
 * Registers one handler that finds the player's map for the requested mode, looks up the fleet
 * there by account and entity id, starts the jump and answers from the fleet's record.
 */
using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// Handles requests to jump with a fleet. All inner maps share this message; its game mode tells which map is meant.
/// </summary>
internal sealed class FleetJumps : IGameFeature
{
    private const int Fuel = 4010003;

    public void RegisterHandlers(GameServer server) => server.HandleRequest<C2SUseFlagSkill, S2CUseFlagSkill>(
        ProtoIdDefine.DUNGEON_USE_FLAG_SKILL, (player, request) =>
        {
            // An unset mode counts as a dungeon, so DT_None never reaches the lookup.
            var type = request.doingType == DoingType.DT_None ? DoingType.DT_Dungeon : request.doingType;
            // Refuses both a mode without an entry and a player for whom the entry yields null.
            var map = server.Maps.GetValueOrDefault(type)?.Invoke(player) ?? throw new RequestRejectedException("这里无法跃迁。");
            var fleet = map.GetOwnFleet(player.AccountId, request.fleetEntityId);
            // Fuel and task progress wait for JumpFleet to invoke this callback, so an exception
            // before that costs nothing.
            map.JumpFleet(fleet, request.toPos, () =>
            {
                Bag.DeductPrice(player, [[Fuel, MapTables.Jump.fuel]]);
                Tasks.CountAction(player, ProtoIdDefine.DUNGEON_USE_FLAG_SKILL);
            });
            return new S2CUseFlagSkill
            {
                fleetEntityId = fleet.Id, flagSkillAvailableNum = fleet.Record.flagSkillAvailableNum,
                flagSkillNextUseTime = fleet.Record.flagSkillNextUseTime,
            };
        });
}
