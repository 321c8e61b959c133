/*
 * Turns a character into bytes and back. Read and Write go through the record in the same order,
 * and their local functions for the nested parts mirror each other. The calls pass values without
 * field names, so order alone tells which value is which. A field that is added, removed or moved
 * on one side needs the same change in the same place on the other, and files packed before that
 * must be written again.
 */
namespace Vorniks.Engine;

partial record CharacterFile
{
    public static CharacterFile Read(byte[] bytes) => Packing.Read(bytes, file =>
    {
        // C# evaluates arguments from left to right, so their order here is the order of reading.
        return new CharacterFile(
            file.ReadString(), file.ReadString(), Number(), file.List(Bone), file.List(Slot),
            file.Table(() => file.Table(() => file.Table(Picture))), file.Table(Animation), file.List(file.ReadString));

        float Number() => file.ReadSingle();

        RestBone Bone() => new(
            file.ReadString(), file.Optional(), Number(), Number(), Number(), Number(), Number(), file.ReadBoolean(),
            file.Optional(), Number(), file.Numbers(), Number(), Number());

        RestSlot Slot() => new(file.ReadString(), file.ReadString(), file.Optional(), file.Optional());
        PlacedPicture Picture() => new(file.Optional(), Number(), Number(), Number(), Number(), Number(), file.Numbers());

        AnimationFile Animation() => new(
            Number(), file.ReadBoolean(), file.Table(Curves), file.Table(Curves),
            file.Table(() => file.List(() => new PictureChange(Number(), file.Optional()))),
            file.List(() => new OrderChange(Number(), file.List(file.ReadString))),
            file.List(() => new SkeletonEvent(Number(), file.ReadString())));

        // Numbers can return null, which suits the optional Tip and Box, but a curve must not be
        // null.
        Dictionary<string, float[]> Curves() => file.Table(() => file.Numbers() ?? []);
    });

    public byte[] Write() => Packing.Write(file =>
    {
        // A null Loses is written as an empty list, so reading cannot tell them apart; Rig.Loses
        // treats both alike.
        file.Put(Name, Family, Unit).List(Bones, Bone).List(Slots, Slot)
            .Table(Skins, skin => file.Table(skin, slot => file.Table(slot, Picture)))
            .Table(Animations, Animation).List(Loses ?? [], file.Write);

        void Bone(RestBone b) => file.Put(b.Name).Optional(b.Parent).Put(b.X, b.Y, b.Turn, b.Width, b.Height, b.Level)
            .Optional(b.Reach).Put(b.Length).Numbers(b.Tip).Put(b.Speed, b.Calm);

        void Slot(RestSlot slot) => file.Put(slot.Name, slot.Bone).Optional(slot.Show).Optional(slot.Over);
        void Picture(PlacedPicture p) => file.Optional(p.File).Put(p.X, p.Y, p.Turn, p.Width, p.Height).Numbers(p.Box);

        void Animation(AnimationFile a) => file.Put(a.Length, a.Loop).Table(a.Bones, Curves).Table(a.Colours, Curves)
            .Table(a.Shows, changes => file.List(changes, change => file.Put(change.Time).Optional(change.Picture)))
            .List(a.Order, change => file.Put(change.Time).List(change.Slots, file.Write))
            .List(a.Events, happening => file.Put(happening.Time, happening.Name));

        void Curves(Dictionary<string, float[]> curves) => file.Table(curves, curve => file.Numbers(curve));
    });
}
