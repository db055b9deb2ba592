using PB;

namespace FleetClient.LocalServer;

/// <summary>Who the player is in the game, and whether the client is in front.</summary>
internal sealed class Role : IGameFeature
{
    private const int LongestName = 16;

    public void Join(GameServer server)
    {
        server.AtLogin((player, login) =>
        {
            login.guideInfo = new NoviceGuideInfo();
            login.roleInfo = Of(player);
        });
        server.Answer<C2SRoleRename, S2CRoleRename>(ProtoIdDefine.ROLE_RENAME, (player, request) =>
        {
            if (string.IsNullOrWhiteSpace(request.name) || request.name.Length > LongestName)
            {
                throw new Refusal("名字不合适。");
            }

            return new S2CRoleRename { name = Of(player).roleName = request.name };
        });
        server.Answer<C2SSwitchFB, S2CSwitchFB>(ProtoIdDefine.ROLE_SWITCH_FB, (_, _) => new S2CSwitchFB());
    }

    private static RoleInfo Of(Player player)
    {
        var role = player.Get<RoleInfo>();
        if (role.roleId == 0)
        {
            (role.accountId, role.roleId, role.level) = (player.AccountId, player.AccountId, 1);
            role.roleName = $"指挥官{player.AccountId}";
        }

        return role;
    }
}
