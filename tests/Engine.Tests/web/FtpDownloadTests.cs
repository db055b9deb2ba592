/*
 * Checks FtpDownload against a small FTP server on the loopback address. The server runs on a
 * background task, answers commands with fixed replies and records them, so that tests can compare
 * both the downloaded text and the exact conversation. It uses one listener for commands and
 * another for file data, and both are open before a test asks for the address.
 */
using System.Net;
using System.Net.Sockets;

namespace FleetEngine.Tests;

public sealed class FtpDownloadTests
{
    private static readonly TimeSpan timeout = TimeSpan.FromSeconds(10);

    /// <summary>
    /// With an empty user name, the login is anonymous with the password "guest", and the given
    /// "secret" isn't sent. The second case refuses EPSV, so that the client must fall back to
    /// PASV, and starts at offset 6, which adds REST.
    /// </summary>
    [Theory]
    [InlineData("", 0, true, "USER anonymous|PASS guest|TYPE I|SIZE /a file|EPSV|RETR /a file")]
    [InlineData("captain", 6, false, "USER captain|PASS secret|TYPE I|SIZE /a file|EPSV|PASV|REST 6|RETR /a file")]
    public void FtpDownloadStartsAtAnOffset(string user, int offset, bool supportsEpsv, string expectedCommands)
    {
        using var server = new SmallFtpServer("fleet data", supportsEpsv);
        using (var download = FtpDownload.Open(server.Address, user, "secret", offset, timeout))
        {
            // The length is what remains after the offset: 10 - 6 = 4 for "data".
            Assert.Equal(10 - offset, download.Length);
            Assert.Equal("fleet data"[offset..], new StreamReader(download.Content).ReadToEnd());
        }

        Assert.Equal(expectedCommands.Split('|'), server.Commands);
    }

    [Fact]
    public void FtpRejectionsAndInvalidNamesThrow()
    {
        using var server = new SmallFtpServer("", supportsEpsv: true);
        // SIZE succeeds even for this path. The rejection comes with RETR, and its reply must be
        // in the message.
        var error = Assert.Throws<IOException>(() =>
            FtpDownload.Open(new Uri(server.Address, "/missing"), "", "", 0, timeout));
        Assert.Contains("550 No such file", error.Message);
        // %0D%0A decodes to a line break, which would end the command and make the rest a DELE
        // command. Such a name must throw, and the server must not receive that line.
        Assert.Throws<IOException>(() =>
            FtpDownload.Open(new Uri(server.Address, "/a%0D%0ADELE b"), "", "", 0, timeout));
        Assert.DoesNotContain(server.Commands, static command => command.StartsWith("DELE"));

        // Relies on nothing listening on port 1, so that the connection is refused.
        var closedAddress = new Uri("ftp://127.0.0.1:1/a");
        Assert.Equal(
            WebRequest.NoConnectionError,
            Assert.Throws<IOException>(() => FtpDownload.Open(closedAddress, "", "", 0, timeout)).Message);
    }

    /// <summary>FTP server that returns the same text for every path except "/missing".</summary>
    private sealed class SmallFtpServer : IDisposable
    {
        /// <summary>
        /// Port 0 lets the system choose a free port, which can be read only after Start.
        /// </summary>
        private readonly TcpListener controlListener = new(IPAddress.Loopback, 0);
        private readonly TcpListener dataListener = new(IPAddress.Loopback, 0);

        public SmallFtpServer(string content, bool supportsEpsv)
        {
            controlListener.Start();
            dataListener.Start();
            // Serves one client at a time. Stopping the listener makes the waiting accept throw,
            // which ends the loop and its task.
            Task.Run(() =>
            {
                while (true)
                {
                    using var client = controlListener.AcceptTcpClient();
                    HandleClient(client, content, supportsEpsv);
                }
            });
        }

        public Uri Address => new($"ftp://127.0.0.1:{((IPEndPoint)controlListener.LocalEndpoint).Port}/a file");

        /// <summary>
        /// The server adds a command before it answers, so a client that has the reply can rely on
        /// finding the command here.
        /// </summary>
        public List<string> Commands { get; } = [];

        public void Dispose()
        {
            controlListener.Stop();
            dataListener.Stop();
        }

        private void HandleClient(TcpClient client, string content, bool supportsEpsv)
        {
            var port = ((IPEndPoint)dataListener.LocalEndpoint).Port;
            using var reader = new StreamReader(client.GetStream());
            using var writer = new StreamWriter(client.GetStream()) { AutoFlush = true, NewLine = "\r\n" };
            // A reply of several lines: "220-" announces more, and "220 " ends it. The client must
            // read both before it goes on.
            writer.WriteLine("220-Welcome\r\n220 to the fleet");
            var offset = 0;
            while (reader.ReadLine() is { } command)
            {
                Commands.Add(command);
                // The address in the PASV reply isn't this server's, so the client must connect to
                // the host it already uses and take only the port, which is split into two bytes:
                // 50000 is sent as 195,80. The REST reply also stores the offset that RETR uses
                // later.
                writer.WriteLine(command.Split(' ')[0] switch
                {
                    "USER" => "331 Password?",
                    "SIZE" => $"213 {content.Length}",
                    "EPSV" => supportsEpsv ? $"229 Extended Passive (|||{port}|)" : "500 What?",
                    "PASV" => $"227 Passive (10,0,0,9,{port / 256},{port % 256})",
                    "REST" => $"350 From {offset = int.Parse(command.AsSpan(5))}",
                    "RETR" => command.EndsWith("missing") ? "550 No such file" : "150 Here it comes",
                    _ => "200 Fine",
                });
                // The data connection is accepted after the 150 reply. Closing it at the end of
                // this block tells the client that the text is complete.
                if (command.StartsWith("RETR") && !command.EndsWith("missing"))
                {
                    using var dataClient = dataListener.AcceptTcpClient();
                    dataClient.GetStream().Write(System.Text.Encoding.ASCII.GetBytes(content[offset..]));
                }
            }
        }
    }
}
