namespace Game;

/// <param name="IsAuto">Nobody chose it: auto-equip has filled an empty slot.</param>
public readonly record struct HeldDragon(ArtifactData Dragon, bool IsAuto = false);

/// <summary>What a fighter takes into battle with a team: what was chosen first, then what auto-equip lends.</summary>
public sealed record CarriedGear(IReadOnlyList<HeldWeapon> Weapons, IReadOnlyList<HeldDragon> Dragons);
