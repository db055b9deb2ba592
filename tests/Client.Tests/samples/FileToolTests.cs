/*
 * Exercises the helpers for copying, renaming and hashing files, for logging to a file and for
 * starting processes. The tests work on real files in a temporary folder of their own, which
 * Dispose deletes with its contents.
 */
using Orv;

namespace FleetClient.Tests.Samples;

/// <summary>The framework's file and process helpers.</summary>
public sealed class FileToolTests : System.IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("fleet-files-");

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public void FolderIsCopiedRecursivelyButNotIntoItself()
    {
        Write("a/one.txt", "1");
        Write("a/inner/two.txt", "2");
        // The name "ab" begins with "a" without being inside it, so a plain prefix comparison of
        // the paths would wrongly refuse this copy. Its old file must be overwritten.
        Write("ab/one.txt", "old");
        FileHelper.CopyDirectory(GetPath("a"), GetPath("ab"));
        // A missing source is ignored, and the target folder isn't created either.
        FileHelper.CopyDirectory(GetPath("missing"), GetPath("never"));

        var files = new List<string>();
        FileHelper.GetAllFiles(files, GetPath("ab"));
        Assert.Equal([GetPath("ab/one.txt"), GetPath("ab/inner/two.txt")], files);
        Assert.Equal("1", File.ReadAllText(files[0]));
        Assert.False(Directory.Exists(GetPath("never")));
        // The folder itself, with or without a closing slash, and a folder below it are refused,
        // since the copy would go into its own source.
        Assert.All(["a", "a/", "a/b"], target => Assert.Equal(
            "父目录不能拷贝到子目录！",
            Assert.Throws<ArgumentException>(() => FileHelper.CopyDirectory(GetPath("a"), GetPath(target))).Message));

        FileHelper.CleanDirectory(GetPath("ab"));
        // The folder stays and just its contents go; listing a deleted folder would throw.
        Assert.Empty(Directory.GetFileSystemEntries(GetPath("ab")));
    }

    [Fact]
    public void OnlyTheLastExtensionIsReplaced()
    {
        Write("x.txt.txt", "");
        Write("deep/y.txt", "");
        FileHelper.ReplaceExtensionName(folder.FullName, ".txt", ".md");

        Assert.True(File.Exists(GetPath("x.txt.md")) && File.Exists(GetPath("deep/y.md")));
    }

    [Fact]
    public void FileIsCopiedOnlyIfItsBytesDiffer()
    {
        // Decoded as text, both files are equal.
        File.WriteAllBytes(GetPath("one"), [0xFF, 1]);
        File.WriteAllBytes(GetPath("two"), [0xFE, 1]);

        // The result tells whether a copy was made: true for different bytes, false once they are
        // equal, true for a new target even without overwrite, and false for a missing source.
        Assert.True(FileHelper.CopyFile(GetPath("one"), GetPath("two"), overwrite: true));
        Assert.False(FileHelper.CopyFile(GetPath("one"), GetPath("two"), overwrite: true));
        Assert.True(FileHelper.CopyFile(GetPath("one"), GetPath("three"), overwrite: false));
        Assert.False(FileHelper.CopyFile(GetPath("missing"), GetPath("four"), overwrite: true));
        Assert.Equal(File.ReadAllBytes(GetPath("one")), File.ReadAllBytes(GetPath("two")));
        File.WriteAllText(GetPath("abc"), "abc");
        // The known MD5 digest of the three bytes "abc"; WriteAllText adds no byte order mark that
        // would change it.
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", Orv.MD5Helper.FileMD5(GetPath("abc")));
    }

    [Fact]
    public void FileLoggerStartsWithAnEmptyFile()
    {
        Write("log", "a much longer line from before\n");
        using (var log = new FileLogger(GetPath("log")))
        {
            // Without arguments the text is written as it is, so braces in a message do no harm.
            // With arguments it is formatted.
            log.Info("one {0}");
            log.Fatal("{0} {1}", "two", 3);
        }

        Assert.Equal(["one {0}", "two 3"], File.ReadAllLines(GetPath("log")));
    }

    [Fact]
    public async Task ProcessWithLargeOutputExits()
    {
        // Writes more than a pipe's buffer to both outputs.
        using var process = OperatingSystem.IsWindows()
            ? ProcessHelper.Run("cmd", "/c exit 0", folder.FullName)
            : ProcessHelper.Run("sh", "-c \"seq 200000; seq 200000 >&2\"", folder.FullName);
        // The shell writes about 1.3 MB to each output. If nobody read them, it would block on a
        // full pipe and never exit; the time limit turns that into a failure.
        await ProcessHelper.WaitForExitAsync(process).WaitAsync(TimeSpan.FromSeconds(20));
        Assert.Equal(0, process.ExitCode);

        var error = Assert.Throws<InvalidOperationException>(
            static () => ProcessHelper.Run("no-such-program", "a b", "/"));
        // The message names the full folder and the command, and the cause is kept as the inner
        // exception.
        Assert.Equal($"dir: {Path.GetFullPath("/")}, command: no-such-program a b", error.Message);
        Assert.NotNull(error.InnerException);
    }

    private string GetPath(string name) => Path.Combine(folder.FullName, name);

    private void Write(string name, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(GetPath(name))!);
        File.WriteAllText(GetPath(name), text);
    }
}
