using PB;

namespace FleetClient.LocalServer;

/// <summary>Who the player is in the game, and whether the client is in front.</summary>
internal sealed class Role : IGameFeature
{
    public void Join(GameServer server)
    {
        server.AtLogin((player, login) =>
        {
            login.guideInfo = new NoviceGuideInfo();
            login.roleInfo = new RoleInfo
            {
                accountId = player.AccountId,
                roleId = player.AccountId,
                roleName = $"指挥官{player.AccountId}",
                level = 1,
            };
        });
        server.Answer<C2SSwitchFB, S2CSwitchFB>(ProtoIdDefine.ROLE_SWITCH_FB, (_, _) => new S2CSwitchFB());
    }
}
