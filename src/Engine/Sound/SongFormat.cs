namespace Engine.Sound;

/// <summary>
/// What a song file holds: this head, then Opus packets of 20 ms, 48 kHz, stereo, each with its length before it.
/// The song starts after <see cref="Lead"/> samples. In a loop these are its own last ones, and its first ones follow its end, so
/// that the decoder is in full swing at both sides of the seam.
/// </summary>
/// <param name="Length">Samples of the song, for each ear.</param>
/// <param name="Loops">Flows from its end into its start; others end in silence.</param>
public readonly record struct SongHead(int Length, int Lead, bool Loops)
{
    public const int Rate = 48000,
        Frame = Rate / 50;
    const int Mark = 0x31474E53; // "SNG1"

    public void Write(BinaryWriter file)
    {
        file.Write(Mark);
        file.Write(Length);
        file.Write(Lead);
        file.Write(Loops);
    }

    public static SongHead Read(BinaryReader file) =>
        file.ReadInt32() == Mark
            ? new(file.ReadInt32(), file.ReadInt32(), file.ReadBoolean())
            : throw new InvalidDataException("This is no song file, or it was made by another version of the art build.");
}
