/*
 * Keeps a player's inbox as one list in the player's data, which the handlers, Send and
 * SendBattleReport change in place. A mail's status moves from 0 through read to taken, and
 * HasRewards decides from it whether attachments can still be claimed or block deletion. Battle
 * reports live in the same list, but are limited in number and carry their numbers as text in the
 * content. Login tidies the list before the client uses it, and new mails are pushed once the
 * player is saved.
 */
using PB;

namespace FleetClient.LocalServer;

/// <summary>The player's mails and what is attached to them.</summary>
internal sealed class Mails : IGameFeature
{
    private const int ReadStatus = 1;
    /// <summary>
    /// Must stay greater than ReadStatus, because reading a mail keeps the higher of the two.
    /// </summary>
    private const int TakenStatus = 2;

    /// <summary>Maximum number of battle reports per player. Older ones are deleted.</summary>
    private const int MaxReports = 20;

    /// <summary>Suffix of battle reports without a replay.</summary>
    private const string NoReplaySuffix = " -";

    public void RegisterHandlers(GameServer server)
    {
        server.AddLoginHandler((player, login) =>
        {
            login.mailList = player.GetData<S2CGetMailList>();
            // Deletes before marking, so that replays are looked up only for reports that remain.
            DeleteOldReports(login.mailList.mail);
            MarkMissingReplays(login.mailList.mail, server.Replays);
            // Mails stored without a creation time get the current date once; afterwards the value
            // is no longer 0.
            foreach (var mail in login.mailList.mail.Where(static mail => mail.createTime == 0))
            {
                mail.createTime = GameServer.Date;
            }
        });
        server.HandleRequest<C2SGetMailList, S2CGetMailList>(
            ProtoIdDefine.MAIL_GET_LIST, static (player, _) => player.GetData<S2CGetMailList>());
        server.HandleRequest<C2SReadMail, S2CReadMail>(ProtoIdDefine.MAIL_READ_MAIL, static (player, request) =>
        {
            var mail = FindMail(player, request.id);
            // Reading never lowers the status: 0 becomes 1, but 2 stays 2. Otherwise, opening a
            // mail again would make its attachments claimable a second time.
            mail.status = Math.Max(mail.status, ReadStatus);
            return new S2CReadMail { id = mail.id };
        });
        server.HandleRequest<C2SGetAppendixes, S2CGetAppendixes>(
            ProtoIdDefine.MAIL_GET_APPENDIXES, static (player, request) => new S2CGetAppendixes
            {
                id = request.id, awardItem = ClaimRewards(player, FindMail(player, request.id)),
            });
        server.HandleRequest<C2SGetAllAppendixes, S2CGetAllAppendixes>(
            ProtoIdDefine.MAIL_GET_ALL_APPENDIXES, static (player, _) =>
            {
                // Filters first because ClaimRewards throws for a mail without open rewards, which
                // would fail the whole request. Without any such mail, both lists in the reply are
                // empty.
                var mails = player.GetData<S2CGetMailList>().mail.FindAll(HasRewards);
                return new S2CGetAllAppendixes
                {
                    successId = [.. mails.Select(static mail => mail.id)],
                    awardItem = [.. mails.SelectMany(mail => ClaimRewards(player, mail))],
                };
            });
        server.HandleRequest<C2SDeleteMail, S2CDeleteMail>(ProtoIdDefine.MAIL_DELETE_MAIL, static (player, request) =>
        {
            var mail = FindMail(player, request.id);
            // Deleting would lose attachments that haven't been claimed.
            if (HasRewards(mail))
            {
                throw new RequestRejectedException("请先领取附件。");
            }

            player.GetData<S2CGetMailList>().mail.Remove(mail);
            return new S2CDeleteMail { id = request.id };
        });
        server.HandleRequest<C2SDeleteAllMail, S2CDeleteAllMail>(ProtoIdDefine.MAIL_DELETE_ALL_MAIL, static (player, _) =>
        {
            var mails = player.GetData<S2CGetMailList>().mail;
            // Keeps unread mails and those with open rewards. The separate list still holds the
            // ids for the reply after the mails are removed from the inbox.
            var finishedMails = mails.FindAll(static mail => mail.status != 0 && !HasRewards(mail));
            mails.RemoveAll(finishedMails.Contains);
            return new S2CDeleteAllMail { id = [.. finishedMails.Select(static mail => mail.id)] };
        });
    }

    /// <summary>Adds a mail to a player's inbox and notifies the client.</summary>
    /// <param name="awards">Attachments that the player can collect.</param>
    public static void Send(Player player, string sender, string title, string content, params List<AwardItem> awards)
    {
        // The status isn't set, so the mail starts as unread and its attachments, if there are
        // any, can be claimed.
        var mail = new MailInfo
        {
            id = GameServer.CreateUniqueId(), type = MailType.NORMAL_MAIL, title = title, content = content,
            createTime = GameServer.Date, sender = new SimplePlayer { roleName = sender }, appendixes = awards,
        };
        player.GetData<S2CGetMailList>().mail.Add(mail);
        player.PushAfterSave(ProtoIdDefine.MAIL_PUSH_MAIL, new S2CPushMail { mail = { mail } });
    }

    /// <summary>
    /// Reports the result of a recorded battle by mail. The client creates the text, and finds the replay by the mail's id.
    /// </summary>
    public static void SendBattleReport(GameServer server, LogData battleLog, bool isReplaySaved)
    {
        var player = server.Players.GetOrLoad(battleLog.roleId); // also finds players who have logged out
        var result = ProtobufNetUtil.Decode<S2CFightOver>(battleLog.overBytes);
        // The id is that of the battle log, not a new one, because replays are looked up by it.
        // The content is battle id, winner and time, separated by spaces: battle 7, winner 1 and
        // time 90 give "7 1 90", or "7 1 90 -" without a replay.
        var mail = new MailInfo
        {
            id = battleLog.logId,
            type = MailType.BATTLE_LOG_MAIL,
            title = "",
            content = $"{battleLog.enterData.battleId} {result.winner} {result.useTime}{(isReplaySaved ? "" : NoReplaySuffix)}",
            createTime = GameServer.Date,
            sender = new SimplePlayer(),
        };
        var mails = player.GetData<S2CGetMailList>().mail;
        mails.Add(mail);
        player.PushAfterSave(ProtoIdDefine.MAIL_PUSH_MAIL, new S2CPushMail { mail = { mail } });
        // The new report is already in the list, so it counts towards the limit. The client is
        // told the removed ids only if there are some.
        if (DeleteOldReports(mails) is { Count: > 0 } deletedIds)
        {
            player.PushAfterSave(ProtoIdDefine.MAIL_DELETE_ALL_MAIL, new S2CDeleteAllMail { id = deletedIds });
        }

        // Both pushes above wait for a save, so this comes after they are queued.
        player.Save();
    }

    /// <returns>Ids of the deleted mails.</returns>
    private static List<long> DeleteOldReports(List<MailInfo> mails)
    {
        // Relies on the order of the list, where new mails are added at the end. Of 23 reports,
        // the first 3 are deleted; with 20 or fewer, none. Other mails don't count.
        var oldReports = mails.FindAll(static mail => mail.type == MailType.BATTLE_LOG_MAIL).SkipLast(MaxReports).ToList();
        mails.RemoveAll(oldReports.Contains);
        return oldReports.ConvertAll(static mail => mail.id);
    }

    /// <summary>
    /// Marks battle reports whose replay was deleted. All players share the storage for replays, so new ones of other
    /// players may have replaced it.
    /// </summary>
    private static void MarkMissingReplays(List<MailInfo> mails, ReplayStore? replays)
    {
        // Without a replay store, the comparison with false fails and nothing is marked. The check
        // of the suffix keeps it from being added again at each login; a report without content
        // passes it and gets just the suffix.
        foreach (var report in mails.Where(mail => mail.type == MailType.BATTLE_LOG_MAIL
            && replays?.Has(mail.id) == false && mail.content?.EndsWith(NoReplaySuffix, StringComparison.Ordinal) != true))
        {
            report.content += NoReplaySuffix;
        }
    }

    /// <summary>
    /// A mail that was only read still has its rewards.
    /// </summary>
    private static bool HasRewards(MailInfo mail) => mail.appendixes.Count > 0 && mail.status != TakenStatus;

    /// <summary>
    /// An unknown id rejects the request, so callers never get null.
    /// </summary>
    private static MailInfo FindMail(Player player, long id) =>
        player.GetData<S2CGetMailList>().mail.Find(mail => mail.id == id) ?? throw new RequestRejectedException("邮件不存在。");

    private static List<AwardItem> ClaimRewards(Player player, MailInfo mail)
    {
        // Keeps attachments from being paid twice. A mail that never had any is refused in the
        // same way.
        if (!HasRewards(mail))
        {
            throw new RequestRejectedException("附件已经领取。");
        }

        mail.status = TakenStatus;
        Bag.GiveCurrency(player, mail.appendixes);
        return mail.appendixes;
    }
}
