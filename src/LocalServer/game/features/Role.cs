using PB;

namespace FleetClient.LocalServer;

/// <summary>The player's profile, and whether the client runs in the foreground.</summary>
internal sealed class Role : IGameFeature
{
    private const int MaxNameLength = 16;
    private const int MaxSignatureLength = 60;

    public void RegisterHandlers(GameServer server)
    {
        server.AddLoginHandler(
            (player, login) => login.roleInfo = ApplyChosenName(player, server.Players.GetPlayerName(player.AccountId)));
        server.HandleRequest<C2SRoleRename, S2CRoleRename>(ProtoIdDefine.ROLE_RENAME, static (player, request) =>
        {
            if (!IsValidName(request.name))
            {
                throw new RequestRejectedException("名字不合适。");
            }

            return new S2CRoleRename { name = GetRoleInfo(player).roleName = request.name };
        });
        server.HandleRequest<C2SRoleSignature, S2CRoleSignature>(ProtoIdDefine.ROLE_SIGNATURE, static (player, request) =>
        {
            if (request.signature?.Length > MaxSignatureLength)
            {
                throw new RequestRejectedException("签名太长。");
            }

            return new S2CRoleSignature { signature = GetRoleInfo(player).signature = request.signature };
        });
        server.HandleRequest<C2SRoleSetIcon, S2CRoleSetIcon>(
            ProtoIdDefine.ROLE_SET_ICON,
            static (player, request) => new S2CRoleSetIcon { iconId = GetRoleInfo(player).iconId = request.iconId });
        server.HandleRequest<C2SRoleSetFrame, S2CRoleSetFrame>(
            ProtoIdDefine.ROLE_SET_FRAME,
            static (player, request) => new S2CRoleSetFrame { frameId = GetRoleInfo(player).frameId = request.frameId });
        server.HandleRequest<C2SLike, S2CLike>(
            ProtoIdDefine.ROLE_LIKE, static (_, request) => new S2CLike { roleId = request.roleId });
        server.HandleRequest<C2SSwitchFB, S2CSwitchFB>(ProtoIdDefine.ROLE_SWITCH_FB, static (_, _) => new S2CSwitchFB());
    }

    /// <summary>The player's profile as other players see it.</summary>
    public static SimplePlayer Describe(Player player)
    {
        var role = GetRoleInfo(player);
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
    private static bool IsValidName(string? text) => !string.IsNullOrWhiteSpace(text) && text.Length <= MaxNameLength
        && !text.Any(char.IsControl) && !text.Contains("<quad", StringComparison.OrdinalIgnoreCase);

    /// <summary>Applies the name chosen at the login, if the player still has the default name.</summary>
    private static RoleInfo ApplyChosenName(Player player, string name)
    {
        var role = GetRoleInfo(player);
        if (role.roleName == GetDefaultName(player) && IsValidName(name))
        {
            role.roleName = name;
        }

        return role;
    }

    private static string GetDefaultName(Player player) =>
        PlayerLanguage.CombineLanguages($"指挥官{player.AccountId}", $"Commander {player.AccountId}");

    private static RoleInfo GetRoleInfo(Player player)
    {
        var role = player.GetData<RoleInfo>();
        if (role.roleId == 0)
        {
            role.accountId = role.roleId = player.AccountId;
            role.shortId = $"{player.AccountId}";
            role.roleName = GetDefaultName(player);
        }

        // All players of a server belong to the same legion.
        (role.legionId, role.legionName) = (LegionContent.Instance.own.id, LegionContent.Instance.own.name);
        return role;
    }
}
