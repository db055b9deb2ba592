using PB;

namespace FleetClient.LocalServer;

/// <summary>The player's mails and what is attached to them.</summary>
internal sealed class Mails : IGameFeature
{
    private const int Read = 1;
    private const int Taken = 2;

    /// <summary>Maximum number of battle reports per player. Older ones are deleted.</summary>
    private const int MostReports = 20;

    /// <summary>Suffix of battle reports without a replay.</summary>
    private const string NoRecord = " -";

    public void Join(GameServer server)
    {
        server.AtLogin((player, login) =>
        {
            login.mailList = player.Own<S2CGetMailList>();
            ForgetOldReports(login.mailList.mail);
            MarkLostRecords(login.mailList.mail, server.Replays);
            foreach (var mail in login.mailList.mail.Where(static mail => mail.createTime == 0))
            {
                mail.createTime = GameServer.Date;
            }
        });
        server.Answer<C2SGetMailList, S2CGetMailList>(
            ProtoIdDefine.MAIL_GET_LIST, static (player, _) => player.Own<S2CGetMailList>());
        server.Answer<C2SReadMail, S2CReadMail>(ProtoIdDefine.MAIL_READ_MAIL, static (player, request) =>
        {
            var mail = Find(player, request.id);
            mail.status = Math.Max(mail.status, Read);
            return new S2CReadMail { id = mail.id };
        });
        server.Answer<C2SGetAppendixes, S2CGetAppendixes>(
            ProtoIdDefine.MAIL_GET_APPENDIXES, static (player, request) => new S2CGetAppendixes
            {
                id = request.id, awardItem = Take(player, Find(player, request.id)),
            });
        server.Answer<C2SGetAllAppendixes, S2CGetAllAppendixes>(
            ProtoIdDefine.MAIL_GET_ALL_APPENDIXES, static (player, _) =>
            {
                var mails = player.Own<S2CGetMailList>().mail.FindAll(HasMore);
                return new S2CGetAllAppendixes
                {
                    successId = [.. mails.Select(static mail => mail.id)],
                    awardItem = [.. mails.SelectMany(mail => Take(player, mail))],
                };
            });
        server.Answer<C2SDeleteMail, S2CDeleteMail>(ProtoIdDefine.MAIL_DELETE_MAIL, static (player, request) =>
        {
            var mail = Find(player, request.id);
            if (HasMore(mail))
            {
                throw new RequestRejectedException("请先领取附件。");
            }

            player.Own<S2CGetMailList>().mail.Remove(mail);
            return new S2CDeleteMail { id = request.id };
        });
        server.Answer<C2SDeleteAllMail, S2CDeleteAllMail>(ProtoIdDefine.MAIL_DELETE_ALL_MAIL, static (player, _) =>
        {
            var mails = player.Own<S2CGetMailList>().mail;
            var done = mails.FindAll(static mail => mail.status != 0 && !HasMore(mail));
            mails.RemoveAll(done.Contains);
            return new S2CDeleteAllMail { id = [.. done.Select(static mail => mail.id)] };
        });
    }

    /// <summary>Adds a mail to a player's inbox and notifies the client.</summary>
    /// <param name="awards">Attachments that the player can collect.</param>
    public static void Send(Player player, string sender, string title, string content, params List<AwardItem> awards)
    {
        var mail = new MailInfo
        {
            id = GameServer.NewNumber(), type = MailType.NORMAL_MAIL, title = title, content = content,
            createTime = GameServer.Date, sender = new SimplePlayer { roleName = sender }, appendixes = awards,
        };
        player.Own<S2CGetMailList>().mail.Add(mail);
        player.PushOwn(ProtoIdDefine.MAIL_PUSH_MAIL, new S2CPushMail { mail = { mail } });
    }

    /// <summary>
    /// Reports the result of a recorded battle by mail. The client creates the text, and finds the replay by the mail's id.
    /// </summary>
    public static void Report(GameServer server, LogData record, bool isKept)
    {
        var player = server.Players.Visit(record.roleId); // also finds players who have logged out
        var result = ProtobufNetUtil.Decode<S2CFightOver>(record.overBytes);
        var mail = new MailInfo
        {
            id = record.logId,
            type = MailType.BATTLE_LOG_MAIL,
            title = "",
            content = $"{record.enterData.battleId} {result.winner} {result.useTime}{(isKept ? "" : NoRecord)}",
            createTime = GameServer.Date,
            sender = new SimplePlayer(),
        };
        var mails = player.Own<S2CGetMailList>().mail;
        mails.Add(mail);
        player.PushOwn(ProtoIdDefine.MAIL_PUSH_MAIL, new S2CPushMail { mail = { mail } });
        if (ForgetOldReports(mails) is { Count: > 0 } old)
        {
            player.PushOwn(ProtoIdDefine.MAIL_DELETE_ALL_MAIL, new S2CDeleteAllMail { id = old });
        }

        player.Save();
    }

    /// <returns>Ids of the deleted mails.</returns>
    private static List<long> ForgetOldReports(List<MailInfo> mails)
    {
        var old = mails.FindAll(static mail => mail.type == MailType.BATTLE_LOG_MAIL).SkipLast(MostReports).ToList();
        mails.RemoveAll(old.Contains);
        return old.ConvertAll(static mail => mail.id);
    }

    /// <summary>
    /// Marks battle reports whose replay was deleted. All players share the storage for replays, so new ones of other
    /// players may have replaced it.
    /// </summary>
    private static void MarkLostRecords(List<MailInfo> mails, ReplayStore? replays)
    {
        foreach (var report in mails.Where(mail => mail.type == MailType.BATTLE_LOG_MAIL
            && replays?.Has(mail.id) == false && mail.content?.EndsWith(NoRecord, StringComparison.Ordinal) != true))
        {
            report.content += NoRecord;
        }
    }

    private static bool HasMore(MailInfo mail) => mail.appendixes.Count > 0 && mail.status != Taken;

    private static MailInfo Find(Player player, long id) =>
        player.Own<S2CGetMailList>().mail.Find(mail => mail.id == id) ?? throw new RequestRejectedException("邮件不存在。");

    private static List<AwardItem> Take(Player player, MailInfo mail)
    {
        if (!HasMore(mail))
        {
            throw new RequestRejectedException("附件已经领取。");
        }

        mail.status = Taken;
        Bag.Give(player, mail.appendixes);
        return mail.appendixes;
    }
}
