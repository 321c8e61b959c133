using System.Runtime.InteropServices;

namespace Vorniks.Tests;

public sealed class MaskedNumberTests
{
    [Theory]
    [InlineData(0)]
    [InlineData(-1)]
    [InlineData(1)]
    [InlineData(int.MaxValue)]
    [InlineData(int.MinValue)]
    [InlineData(long.MaxValue)]
    [InlineData(long.MinValue)]
    [InlineData(0x7FF0000000000000)]
    public void Every_bit_comes_back(long bits)
    {
        Assert.Equal((int)bits, new ProtectedInt((int)bits).Get());
        Assert.Equal(bits, new ProtectedLong(bits).Get());
        Assert.Equal(bits, BitConverter.DoubleToInt64Bits(new ProtectedDouble(BitConverter.Int64BitsToDouble(bits))));
    }

    [Fact]
    public void They_count_like_plain_numbers()
    {
        Assert.Equal(int.MinValue, (new ProtectedInt(int.MaxValue) + 1).Get());
        Assert.Equal("-3", (default(ProtectedLong) - 3).ToString());
        Assert.True(new ProtectedDouble(0.0) == -0.0 && new ProtectedDouble(double.NaN) != double.NaN && new ProtectedInt(-1) < 1);
    }

    [Fact]
    public void The_plain_number_is_not_in_memory_and_each_has_its_own_mask()
    {
        ProtectedLong[] amounts = [1234, 1234];
        var memory = MemoryMarshal.Cast<ProtectedLong, long>(amounts).ToArray();
        Assert.DoesNotContain(1234, memory);
        Assert.Distinct(memory);
    }
}
