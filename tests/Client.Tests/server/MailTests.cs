/*
 * Checks which mails the server deletes by itself at login and which on request: old battle
 * reports go, mails with attachments stay.
 */
using FleetClient.LocalServer;
using PB;

namespace FleetClient.Tests.Server;

/// <summary>Mails and battle reports.</summary>
public sealed class MailTests : FeatureRig
{
    [Fact]
    public void OldReportsAreDeletedButNoMailWithAttachments()
    {
        var folder = Path.Combine(rig.Host.Folders.Persistent, "replays");
        var replays = new ReplayStore { Folder = folder };
        // The ids run from 1024 to 1074, so after the last one replay 1024 is gone and 1025 is
        // still there.
        Enumerable.Range(1024, 51).ToList().ForEach(id => replays.Keep(id, [])); // the last one replaces the first
        server.Replays = new ReplayStore { Folder = folder }; // after a restart
        server.RunUnderLock(() => GetData<S2CGetMailList>().mail.AddRange(Enumerable.Range(1001, 25).Select(static id =>
            new MailInfo { id = id, type = MailType.BATTLE_LOG_MAIL, content = "10001 1 60" })));
        // The second login has to change nothing more: no second mark on a report, and no further
        // deletions.
        for (var i = 0; i < 2; i++)
        {
            Disconnect();
            Enter();
        }

        // These are reports 1024 and 1025. The dash marks the one whose replay no longer exists.
        Assert.Equal(["10001 1 60 -", "10001 1 60"], loginReply.mailList!.mail.TakeLast(2).Select(static mail => mail.content));
        // Of the 25 reports 1001 to 1025, the oldest five are deleted and the newest 20 stay.
        Assert.Equal(
            Enumerable.Range(1006, 20),
            loginReply.mailList.mail.Where(static mail => mail.id > 1000).Select(static mail => (int)mail.id));

        server.RunUnderLock(() => GetData<S2CGetMailList>().mail.ForEach(static mail => mail.status = 1));
        Assert.Equal("请先领取附件。", GetRejection(ProtoIdDefine.MAIL_DELETE_MAIL, new C2SDeleteMail { id = 1 }));
        SendRequest<S2CDeleteAllMail>(ProtoIdDefine.MAIL_DELETE_ALL_MAIL, new C2SDeleteAllMail());
        var remainingMails = SendRequest<S2CGetMailList>(ProtoIdDefine.MAIL_GET_LIST, new C2SGetMailList()).mail;
        Assert.NotEmpty(remainingMails);
        // The reports have no attachments, so they are gone although their ids were the highest.
        Assert.All(remainingMails, static mail => Assert.NotEmpty(mail.appendixes));
    }
}
