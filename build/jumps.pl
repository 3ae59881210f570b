# "if (x) return;" stands on one line if that has at most 100 characters, otherwise on two; likewise with continue, break and throw.
# perl build/jumps.pl FILE... mends the files; with --check first it only names the places, and fails when there are any.
use strict;
use warnings;
use open ':std', ':encoding(UTF-8)';

my $check = @ARGV && $ARGV[0] eq '--check' && shift;
my $jump = qr/(?:return|continue|break|throw|yield (?:return|break))\b.*;/;
my $parens = qr/(\((?:[^()"']++|"(?:\\.|[^"\\])*+"|'(?:\\.|[^'\\])*+'|(?-1))*+\))/;
my $found = 0;

for my $file (@ARGV) {
    open my $in, '<:encoding(UTF-8)', $file or die "$file: $!";
    my @lines = <$in>;
    my (@mended, $changed);
    while (defined(my $line = shift @lines)) {
        my $number = $. - @lines;
        if ($line =~ /^(\s*)((?:else )?if $parens) ($jump)$/ && length($line) > 101) {
            push @mended, "$1$2\n", "$1    $4\n";
        } elsif ($line =~ /^\s*(?:else )?if $parens$/ && @lines && $lines[0] =~ /^\s+($jump)$/ && length($line) + 1 + length($1) <= 101) {
            my $statement = $1;
            chomp $line;
            push @mended, "$line $statement\n";
            shift @lines;
        } else {
            push @mended, $line;
            next;
        }
        $changed = 1;
        print "$file:$number: error: an if and its jump share a line of up to 100 characters\n" if $check;
    }
    next unless $changed;
    $found = 1;
    next if $check;
    open my $out, '>:encoding(UTF-8)', $file or die "$file: $!";
    print $out @mended;
}
exit($check && $found ? 1 : 0);
