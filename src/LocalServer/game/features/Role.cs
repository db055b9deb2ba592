using PB;

namespace FleetClient.LocalServer;

/// <summary>The player's profile, and whether the client runs in the foreground.</summary>
internal sealed class Role : IGameFeature
{
    private const int LongestName = 16;
    private const int LongestSignature = 60;

    public void Join(GameServer server)
    {
        server.AtLogin((player, login) => login.roleInfo = Introduce(player, server.Players.NameOf(player.AccountId)));
        server.Answer<C2SRoleRename, S2CRoleRename>(ProtoIdDefine.ROLE_RENAME, static (player, request) =>
        {
            if (!IsName(request.name))
            {
                throw new RequestRejectedException("名字不合适。");
            }

            return new S2CRoleRename { name = Of(player).roleName = request.name };
        });
        server.Answer<C2SRoleSignature, S2CRoleSignature>(ProtoIdDefine.ROLE_SIGNATURE, static (player, request) =>
        {
            if (request.signature?.Length > LongestSignature)
            {
                throw new RequestRejectedException("签名太长。");
            }

            return new S2CRoleSignature { signature = Of(player).signature = request.signature };
        });
        server.Answer<C2SRoleSetIcon, S2CRoleSetIcon>(
            ProtoIdDefine.ROLE_SET_ICON,
            static (player, request) => new S2CRoleSetIcon { iconId = Of(player).iconId = request.iconId });
        server.Answer<C2SRoleSetFrame, S2CRoleSetFrame>(
            ProtoIdDefine.ROLE_SET_FRAME,
            static (player, request) => new S2CRoleSetFrame { frameId = Of(player).frameId = request.frameId });
        server.Answer<C2SLike, S2CLike>(
            ProtoIdDefine.ROLE_LIKE, static (_, request) => new S2CLike { roleId = request.roleId });
        server.Answer<C2SSwitchFB, S2CSwitchFB>(ProtoIdDefine.ROLE_SWITCH_FB, static (_, _) => new S2CSwitchFB());
    }

    /// <summary>The player's profile as other players see it.</summary>
    public static SimplePlayer Describe(Player player)
    {
        var role = Of(player);
        return new SimplePlayer
        {
            accountId = role.accountId, roleId = role.roleId, shortId = role.shortId, roleName = role.roleName,
            frameId = role.frameId, iconId = role.iconId, level = role.level, exp = role.exp,
            signature = role.signature,
            isOnline = player.Connection is not null,
        };
    }

    /// <summary>
    /// Whether a name is valid. Other players see it, so it can't contain line breaks, or the tag "quad", which reserves any
    /// amount of space and needs no closing tag.
    /// </summary>
    private static bool IsName(string? text) => !string.IsNullOrWhiteSpace(text) && text.Length <= LongestName
        && !text.Any(char.IsControl) && !text.Contains("<quad", StringComparison.OrdinalIgnoreCase);

    /// <summary>Applies the name chosen at the login, if the player still has the default name.</summary>
    private static RoleInfo Introduce(Player player, string name)
    {
        var role = Of(player);
        if (role.roleName == UsualName(player) && IsName(name))
        {
            role.roleName = name;
        }

        return role;
    }

    private static string UsualName(Player player) =>
        PlayerLanguage.CombineLanguages($"指挥官{player.AccountId}", $"Commander {player.AccountId}");

    private static RoleInfo Of(Player player)
    {
        var role = player.Own<RoleInfo>();
        if (role.roleId == 0)
        {
            role.accountId = role.roleId = player.AccountId;
            role.shortId = $"{player.AccountId}";
            role.roleName = UsualName(player);
        }

        // All players of a server belong to the same legion.
        (role.legionId, role.legionName) = (LegionContent.Of.own.id, LegionContent.Of.own.name);
        return role;
    }
}
