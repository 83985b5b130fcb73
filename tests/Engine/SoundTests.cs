/*
 * Checks that a damaged sound file gives null instead of an exception. The test points the static
 * ArtFolder.Path at a temporary folder, fills it with broken files and loads them through
 * SoundClip.
 */
namespace Engine.Tests;

public sealed class SoundTests
{
    [Fact]
    public void A_damaged_sound_is_silent_and_stops_nobody()
    {
        var (art, folder) = (ArtFolder.Path, Directory.CreateTempSubdirectory("market-sounds-").FullName);
        ArtFolder.Path = folder;
        try
        {
            foreach (
                var (name, bytes) in ((string, int)[])
                    [("effects/cut/sound.wav", 20), ("effects/zeros/sound.wav", 5000), ("songs/zeros/sound.song", 5000)]
            )
            {
                Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(folder, name))!);
                File.WriteAllBytes(Path.Combine(folder, name), new byte[bytes]);
            }
            // A second of sound, of which only the beginning is there.
            byte[] half =
            [
                .. new byte[28],
                .. BitConverter.GetBytes(88_200),
                .. new byte[8],
                .. BitConverter.GetBytes(88_200),
                .. new byte[999],
            ];
            // The header promises 88,200 bytes of sound, at 88,200 bytes a second, but only 999
            // follow: the file ends after 1,043.
            Directory.CreateDirectory(Path.Combine(folder, "effects", "half"));
            File.WriteAllBytes(Path.Combine(folder, "effects", "half", "sound.wav"), half);
            Assert.Null(SoundClip.Effect("half"));
            Assert.Equal([null, null, null], [SoundClip.Effect("cut"), SoundClip.Effect("zeros"), SoundClip.Song("zeros")]);
        }
        finally
        {
            // The path is static, so it is put back even if an assertion fails; other tests would
            // look for art in a deleted folder.
            ArtFolder.Path = art;
            Directory.Delete(folder, recursive: true);
        }
    }
}
